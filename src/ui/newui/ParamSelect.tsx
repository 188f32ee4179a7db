/*
 * Shows a button with a count such as 2/7 and hands the choosing itself to `ListPicker`. The
 * chosen series stay with the caller: `value` comes in, and the callbacks go to the picker
 * untouched within `picker`. `isSimple` changes just the look of the button, not the list behind
 * it.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { ListPicker, type ListPickerProps } from '../forms/newui/ListPicker';
import { panelRows } from '../forms/rules/optionPanel';
import { CustomIcon } from '../shared/icons/icons';
import { Card } from './Card';

/**
 * `minCount` and `maxCount` are not among the props: the picker gets a fixed 1 and 2 from here.
 */
type Props = Pick<
  ListPickerProps,
  'options' | 'value' | 'onChange' | 'onClick' | 'title' | 'isReset' | 'orderByGroup' | 'maxUnit' | 'fullScreen' | 'legendProps'
> & {
  /** A note under the list. */
  tip?: string;
  /** A plain line in place of the card. */
  isSimple?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** How many series of a chart are chosen, and the list to choose them from. */
export function ParamSelect({ options, value, title, tip, orderByGroup = false, maxUnit = 1, isSimple = false, style, ...picker }: Props) {
  const { t } = useI18nFormat();
  // Group headings are rows of the panel too, so they are left out of the total. The same
  // `orderByGroup` goes to the picker, so that the count and the list rest on the same grouping.
  const total = panelRows(options, orderByGroup).filter((row) => !row.isGroup).length;
  // A missing value counts as 0. The chosen entries are not checked against `options`.
  const count = `${value?.length ?? 0}/${total}`;
  const name = t('base.params');
  return (
    <ListPicker
      {...picker}
      options={options}
      value={value}
      title={title ?? t('paramsSelect.title')}
      orderByGroup={orderByGroup}
      maxUnit={maxUnit}
      maxCount={2}
      minCount={1}
      after={!!tip && <Text style={styles.tip}>{tip}</Text>}
      style={style}
    >
      {isSimple ? (
        <View style={styles.simple}>
          <CustomIcon name="icon_app_slider_24" size={16} color={AppTheme.newButtonColor} />
          <Text style={styles.simpleText}>{name}</Text>
          <Text style={styles.simpleText}>{count}</Text>
        </View>
      ) : (
        <Card radius={20} backgroundGradientColors={['#202021']} style={styles.card} contentStyle={styles.field}>
          <Text style={styles.text}>{name}</Text>
          <View style={styles.count}>
            <Text style={styles.text}>{count}</Text>
            <CustomIcon name="icon_app_arrow" size={24} color={AppTheme.newLabelColor} />
          </View>
        </Card>
      )}
    </ListPicker>
  );
}

const styles = StyleSheet.create({
  tip: { marginTop: 12, color: AppTheme.newLabelColor, fontSize: 12, textAlign: 'center' },
  simple: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  simpleText: { color: AppTheme.newButtonColor, fontSize: 14 },
  card: { width: 231, margin: 0 },
  field: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 16, paddingVertical: 7 },
  text: { color: AppTheme.newLabelColor, fontSize: 14, fontWeight: 'normal' },
  count: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
