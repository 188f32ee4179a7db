/*
 * Shows a device's settings document in a frame and offers it for download. The serial number from
 * the route is checked first; without one the page tells the user and goes back. Otherwise
 * useSettingDocument drives the rest: its uri fills the frame, isReady uncovers it and enables the
 * button, and hasFailed swaps the loader for a retry.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../base/routes';
import { useI18nFormat } from '../../i18n';
import { DocumentFrame } from '../../platform/document';
import { Button } from '../../ui/look/Button';
import { lookStyles } from '../../ui/look/colors';
import { Failed } from '../../ui/look/Empty';
import { PageFrame } from '../../ui/look/PageFrame';
import { useToast } from '../../ui/look/useToast';
import { Loader } from '../../ui/newui/Loader';
import { checkedSn } from './shared/useCloudDevice';
import { useSettingDocument } from './useSettingDocument';

declare module '../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/exportSettingDoc': { deviceSn?: string; ODM_SN?: string; deviceName?: string } | undefined;
  }
}

/** All settings of a device as a document, to read and to download. */
export default function ExportSettingDoc({ navigation, route }: ScreenProps<'/screens/paramsController/exportSettingDoc'>) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const styles = useStyles();
  const sn = checkedSn(route.params?.deviceSn);
  // Called even when sn is missing, since hooks must run in the same order on each render; the
  // early return can only come after them.
  const { uri, isReady, hasFailed, attempt, retry, isOpening, download } = useSettingDocument(sn, route.params?.ODM_SN);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the page leaves once
  useEffect(() => {
    // Leaving is done in an effect because a toast and a navigation are side effects that do not
    // belong in a render.
    if (sn) return;
    toast(t('lackSN'));
    navigation.goBack();
  }, [sn]);

  // Keeps the screen blank for the moment until the effect above has gone back.
  if (!sn) return null;
  // The frame is mounted from the start and only made transparent, so the document can load behind
  // the loader. A new attempt changes the key and builds the frame afresh. The admits rule accepts
  // the document's own uri and addresses that begin with about: or data:, so a link to another
  // page is turned down.
  return (
    <PageFrame footer={<Button title={t('downloadText')} disabled={!isReady} loading={isOpening} onPress={download} />}>
      <View style={[styles.page, !isReady && styles.hidden]}>
        <DocumentFrame key={attempt} uri={uri} admits={({ url }) => url === uri || /^(about|data):/.test(url)} style={styles.frame} />
      </View>
      {!isReady && <View style={[StyleSheet.absoluteFill, styles.waiting]}>{hasFailed ? <Failed onRetry={retry} /> : <Loader />}</View>}
    </PageFrame>
  );
}

const useStyles = lookStyles((_, look) => {
  const backgroundColor = look === 'new' ? '#16171B' : '#fff';
  return {
    page: { flex: 1, paddingHorizontal: look === 'new' ? 0 : 12, backgroundColor },
    frame: { backgroundColor },
    hidden: { opacity: 0 },
    waiting: { alignItems: 'center', justifyContent: 'center' },
  };
});
