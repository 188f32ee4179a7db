/*
 * Shows a translated message with a retry button and, when there is a page to return to, a back
 * button. It holds no state: onRetry belongs to the caller, which has to clear its own error to
 * get the page rendered again.
 */
import { StyleSheet, View } from 'react-native';
import { navigationRef } from '../base/navigationRef';
import { useI18nFormat } from '../i18n';
import { Button } from '../ui/look/Button';
import { PageFrame } from '../ui/look/PageFrame';
import { Text } from '../ui/look/Text';

/** In place of a page that cannot be rendered. It has its own way back, since some pages have no header. */
export function PageError({ message = 'base.pageError', onRetry }: { message?: string; onRetry: () => void }) {
  const { t } = useI18nFormat();
  // isReady is asked first, so the history is not queried before the navigation container is
  // mounted; until then the back button is left out.
  const canGoBack = navigationRef.isReady() && navigationRef.canGoBack();
  return (
    <PageFrame>
      <View style={styles.middle}>
        <Text accessibilityRole="alert" style={styles.message}>
          {t(message)}
        </Text>
        <Button title={t('base.retry')} onPress={onRetry} style={styles.button} />
        {canGoBack && <Button kind="secondary" title={t('base.back')} onPress={() => navigationRef.goBack()} style={styles.button} />}
      </View>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 32 },
  message: { fontSize: 16, lineHeight: 22, textAlign: 'center', marginBottom: 12 },
  button: { width: 220 },
});
