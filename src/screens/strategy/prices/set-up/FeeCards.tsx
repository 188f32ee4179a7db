import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useI18nFormat } from '../../../../i18n';
import { useHeaderButton } from '../../../../navigation/useHeaderButton';
import { Text } from '../../../../ui/look/Text';
import { type Fee, type Fees, verifyNum } from '../fees';
import { Footnote, NumberRow, RowCard } from '../rows';
import { perKWh } from '../sources';

type Props = {
  fees: Fees;
  /** What is judged, where that is not what was typed. */
  checked?: Fees;
  unit: string | null | undefined;
  decimals: number;
  onChange: (fees: Partial<Fees>) => void;
};

export function FeeCards({ fees, checked = fees, unit, decimals, onChange }: Props) {
  const { t } = useI18nFormat();
  const row = (fee: Fee) => (
    <NumberRow
      title={`AIMode.${fee}`}
      value={fees[fee]}
      unit={fee === 'taxRate' ? '%' : perKWh(unit)}
      message={verifyNum(checked[fee], fee, decimals)}
      onChange={(text) => onChange({ [fee]: text })}
    />
  );
  return (
    <>
      <RowCard title="AIMode.actualExportPrice">
        {row('handlingFee')}
        <Text kind="hint" style={styles.formula}>
          {t('AIMode.actualExportPriceFormula')}
        </Text>
      </RowCard>
      <RowCard title="AIMode.actualImportPrice">
        {row('distributionFee')}
        {row('taxRate')}
        <Text kind="hint" style={styles.formula}>
          {t('AIMode.actualImportPriceFormula')}
        </Text>
      </RowCard>
      <Footnote>{t('AIMode.standardPrice')}</Footnote>
    </>
  );
}

export function useFeeHelp(isOffered = true) {
  const { t } = useI18nFormat();
  const navigation = useNavigation();
  const onPress = () => navigation.navigate('/screens/paramsController/IntelligentMode/EletricPriceInstruct');
  useHeaderButton(
    isOffered && { icon: 'icon_app_help', newIcon: 'icon_app_button_help', label: t('AIMode.eletricPriceInstruct'), onPress },
  );
}

const styles = StyleSheet.create({ formula: { paddingVertical: 12 } });
