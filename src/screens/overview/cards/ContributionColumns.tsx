/*
 * Turns three savings into equal columns, each an icon over its number. It draws no frame and no
 * row: the card around it supplies both, along with the colours, which is how the light and the
 * dark card share it.
 */
import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import { useI18nFormat } from '../../../i18n';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { CustomIcon } from '../../../ui/shared/icons/icons';

/**
 * Any value may be undefined, as before the station's data has come; it goes to the formatters as
 * it is.
 */
export type Contribution = { co2Reduction?: string; treeEquals?: string | number; coalReduction?: string };
type Props = Contribution & { iconColor: string; valueStyle: TextStyle };

/** CO2, trees and coal side by side. */
export function ContributionColumns({ co2Reduction, treeEquals, coalReduction, iconColor, valueStyle }: Props) {
  const { t } = useI18nFormat();
  // The icon name doubles as the React key, so no two columns may share one.
  const columns = [
    { icon: 'icon_app_co2-icon_40', name: t('overView.co2Reduction'), value: co2Reduction },
    { icon: 'icon_app_tree-icon_40', name: t('overView.treeEquals'), value: treeEquals },
    { icon: 'icon_app_coal-icon_40', name: t('overView.coalReduction'), value: coalReduction },
  ];
  // Returns a bare array, so the parent must set flexDirection to row or the columns stack.
  // valueStyle comes last and wins over the shared text style.
  return columns.map(({ icon, name, value }) => (
    // The pictures are the captions; a screen reader gets words.
    <View key={icon} accessible accessibilityLabel={`${name}: ${numberFormatter({ value })}`} style={styles.column}>
      <CustomIcon name={icon} size={40} color={iconColor} />
      <Text style={[styles.value, valueStyle]}>
        <NumberFormatter value={value} />
      </Text>
    </View>
  ));
}

/**
 * flex: 1 gives each column a third of the row, however long its number.
 */
const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', gap: 8 },
  value: { fontSize: 14, textAlign: 'center' },
});
