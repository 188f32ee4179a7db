import { StyleSheet, View } from 'react-native';
import type { DynamicPriceSetting } from '../../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../../i18n';
import { SelectPanel } from '../../../../ui/forms/classic/SelectPanel';
import { useLook } from '../../../../ui/look/look';
import { Text } from '../../../../ui/look/Text';
import { useToast } from '../../../../ui/look/useToast';
import { PickItem } from '../../../../ui/newui/PickItem';
import { FoldArrow } from '../rows';
import { intervalOf, intervalOptions } from '../sources';

const TITLE = 'AIMode.priceGranularity';

type Props = { setting: DynamicPriceSetting; canChange: boolean; disabled: boolean; onConfirm: (interval: string) => void };

/** The length of a price slot. Only the new look also reports the present one. */
export function IntervalChoice({ setting, canChange, disabled, onConfirm }: Props) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const isNew = useLook() === 'new';
  const options = intervalOptions(setting).map(({ value, text }) => ({ value, key: value, header: text, label: text }));
  if (options.length === 0) return null;
  const current = options.find(({ value }) => value === intervalOf(setting));
  const common = {
    title: TITLE,
    options,
    disabled,
    confirmBtnDisabled: options.length < 2 || !setting.online,
    style: styles.row,
    pressBefore() {
      if (!canChange) toast(t('permission.disable'));
      return canChange;
    },
  };
  if (isNew)
    return (
      <PickItem {...common} showPickFooter showCancel={false} value={current?.value} onConfirm={(value) => value && onConfirm(value)} />
    );
  return (
    <SelectPanel
      {...common}
      layout="single"
      minCount={1}
      maxCount={1}
      value={current && [current]}
      onChange={([{ value }]) => value !== current?.value && onConfirm(String(value))}
    >
      <Text>{t(TITLE)}</Text>
      <View style={styles.value}>
        <Text kind="label">{current?.header}</Text>
        <FoldArrow />
      </View>
    </SelectPanel>
  );
}

const styles = StyleSheet.create({
  row: { height: 44, marginBottom: -10, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  value: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
