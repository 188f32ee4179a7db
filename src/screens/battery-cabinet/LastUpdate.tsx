/*
 * Draws a centred hint line with a label and the given time; an empty, zero or null time gives way
 * to `missing`.
 */
import { StyleSheet } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { Text } from '../../ui/look/Text';

export function LastUpdate({ time, missing = '--' }: { time: unknown; missing?: string }) {
  const { t } = useI18nFormat();
  return <Text kind="hint" style={styles.line}>{`${t('realtime.rmd.lastUpdateTime')} ${time || missing}`}</Text>;
}

const styles = StyleSheet.create({ line: { marginTop: 12, textAlign: 'center' } });
