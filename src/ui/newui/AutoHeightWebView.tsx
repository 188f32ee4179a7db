import { memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DocumentFrame } from '../../platform/document';
import type { PageRequest } from '../../platform/document/types';
import { openLink } from '../../platform/system';
import { CommonStyles } from '../../theme/style';
import { Card } from '../classic/Card';
import { judgeLink } from '../shared/media/documentLinks';
import { useSafeBottomHeight } from './useSafeBottomHeight';
import { WaitingMask } from './WaitingMask';

type Props = {
  uri: string;
  /** "default": the page fills the screen and its links leave the app. "card": it stands in a card and the caller judges the links. */
  uiStyle?: 'default' | 'card';
  /** Judges the links of the card style; true loads them in the view. */
  onShouldStartLoadWithRequest?: (request: PageRequest) => boolean;
  isNewUI?: boolean;
};

/** Lets the dark screen show through the page and colours its links. */
const DARK_PAGE = `(function () {
  document.documentElement.style.background = 'transparent';
  document.body.style.backgroundColor = 'rgba(0, 0, 0, 0)';
  var text = document.querySelector('.privacyPolicy');
  if (text) text.style.color = '#AFB5BA';
  var style = document.createElement('style');
  style.textContent = 'a { color: #BB80FF !important; }';
  document.head.appendChild(style);
})(); true;`;

/** A page of the maker's documents: terms, privacy, help. */
export const AutoHeightWebView = memo(function AutoHeightWebView({
  uri,
  uiStyle = 'default',
  onShouldStartLoadWithRequest,
  isNewUI = false,
}: Props) {
  const bottom = useSafeBottomHeight();
  const isCard = uiStyle === 'card';
  const hasMask = isNewUI && !isCard;
  const [isLoading, setLoading] = useState(false);
  const isFirstPageLoaded = useRef(false);

  const admits = (request: PageRequest) => {
    const answer = judgeLink({ ...request, uri, isFirstPageLoaded: isFirstPageLoaded.current }, isCard);
    if (answer === 'open') openLink(request.url).then((isOpen) => isOpen || console.log('The phone cannot open', request.url));
    return answer === 'load' && (!isCard || !request.isTopFrame || (onShouldStartLoadWithRequest?.(request) ?? true));
  };
  const page = (
    <DocumentFrame
      uri={uri}
      admits={admits}
      script={isNewUI ? DARK_PAGE : undefined}
      showsLoading={!hasMask}
      onLoading={(loading) => {
        if (!loading) isFirstPageLoaded.current = true;
        if (!isCard) setLoading(loading);
      }}
      style={isNewUI && styles.dark}
    />
  );
  return (
    <View style={[styles.fill, !isCard && { paddingBottom: bottom - 20 }]}>
      {isCard ? (
        <Card
          containerStyle={[CommonStyles.container, styles.fill, { marginBottom: bottom }, isNewUI && styles.dark]}
          contentStyle={[styles.card, isNewUI && styles.dark]}
        >
          {page}
        </Card>
      ) : (
        page
      )}
      {hasMask && isLoading && <WaitingMask maskStyle={{}} />}
    </View>
  );
});

const styles = StyleSheet.create({
  fill: { flex: 1 },
  dark: { marginTop: 20, backgroundColor: 'transparent' },
  card: { width: '100%', height: '100%', padding: 0, paddingHorizontal: 0, paddingVertical: 10 },
});
