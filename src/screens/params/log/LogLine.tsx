import { StyleSheet, View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import { useI18nFormat } from '../../../i18n';
import { useColors } from '../../../ui/look/colors';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { CopyIcon } from '../../../ui/shared/icons/CopyIcon';
import type { LogRow } from './logRecords';

/** A fact about an entry, as it is written. */
export function LogLine({ title, value, canCopy }: { title: string; value?: string | null; canCopy?: boolean }) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const { hint } = useColors();
  return (
    <View style={styles.line}>
      <Text kind="label" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.value}>{value ?? '--'}</Text>
      {canCopy && !!value && <CopyIcon value={value} color={hint} onCopied={() => toast(t('base.copySuccess'), 'success')} />}
    </View>
  );
}

/** A changed setting, with its number in the user's notation. */
export const ChangeLine = ({ title, value }: LogRow) => <LogLine title={title} value={numberFormatter({ value, defaultString: '' })} />;

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 6 },
  title: { flex: 1 },
  value: { maxWidth: '68%', textAlign: 'right' },
});
