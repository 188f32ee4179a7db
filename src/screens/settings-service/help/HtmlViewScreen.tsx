import { useLayoutEffect } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { AutoHeightWebView } from '../../../ui/newui/AutoHeightWebView';

declare module '../../../base/routes' {
  interface RouteParams {
    'html-view': { uri: string; title?: string; uiStyle?: 'default' | 'card' };
  }
}

/** One web page under a given title. */
export default function HtmlViewScreen({ navigation, route }: ScreenProps<'html-view'>) {
  const { uri, title = '', uiStyle } = route.params;
  // `title` would be taken for the key of a text.
  useLayoutEffect(() => navigation.setOptions({ headerTitle: title }), [navigation, title]);
  return <AutoHeightWebView uri={uri} uiStyle={uiStyle} />;
}
