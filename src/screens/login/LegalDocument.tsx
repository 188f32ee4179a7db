import { useMemo } from 'react';
import { getH5Url } from '../../base/config';
import { userInfo } from '../../base/records';
import type { ScreenProps } from '../../base/routes';
import { getUTCOffsetFull } from '../../base/utcOffset';
import { useUITheme } from '../../core/session/pageStyle';
import { useAppSelector } from '../../core/store';
import { withNewTheme } from '../../navigation/pageTheme';
import { openLink } from '../../platform/system';
import { AutoHeightWebView } from '../../ui/newui/AutoHeightWebView';
import { documentAddress } from './documentAddress';

declare module '../../base/routes' {
  interface RouteParams {
    '/login/terms': { isNewUI?: boolean } | undefined;
    '/login/privacyPolicy': { isNewUI?: boolean } | undefined;
  }
}

export type LegalDocumentProps = ScreenProps<'/login/terms' | '/login/privacyPolicy'>;

const isAppStore = (url: string) => url.startsWith('itms-apps:/') || url.startsWith('https://play.google.com/');

function useAddress(path: string) {
  const { locale, defaultSite, appUserInfo } = useAppSelector(({ app }) => app);
  // What is known of the site and the user when the page opens stays, so that the page does not load again by itself.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  return useMemo(
    () =>
      documentAddress(getH5Url(path, defaultSite ? defaultSite.area : undefined), {
        locale,
        agreedAt: appUserInfo?.policyAgreeTime,
        dateType: userInfo.dateType,
        offset: getUTCOffsetFull(),
      }),
    [path, locale],
  );
}

/** Links to the app's store page open there. */
function followsInside({ url }: { url: string }) {
  if (!isAppStore(url)) return true;
  openLink(url);
  return false;
}

function ClassicDocument({ path }: { path: string }) {
  return <AutoHeightWebView uri={useAddress(path)} uiStyle="card" onShouldStartLoadWithRequest={followsInside} />;
}

const NewDocument = withNewTheme(({ path }: { path: string }) => <AutoHeightWebView isNewUI uri={useAddress(path)} uiStyle="default" />);

/** The terms of use or the privacy policy. People who are not signed in yet see it in the look of the page that they come from. */
export function LegalDocument({ path, ...props }: LegalDocumentProps & { path: string }) {
  const { isNewUI } = useUITheme();
  return isNewUI || props.route.params?.isNewUI ? <NewDocument path={path} {...props} /> : <ClassicDocument path={path} />;
}
