import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useI18nFormat } from '../../../../i18n';
import { useHeaderButton } from '../../../../navigation/useHeaderButton';
import { useLook } from '../../../../ui/look/look';
import { Text } from '../../../../ui/look/Text';
import { type Fee, type Fees, verifyNum } from '../fees';
import { Footnote, Heading, NumberRow, RowCard } from '../rows';
import { perKWh } from '../sources';

type Props = {
  fees: Fees;
  /** What is judged, where that is not what was typed. */
  checked?: Fees;
  unit: string | null | undefined;
  decimals: number;
  /** They have the page to themselves: in the new look their titles become its headings. */
  isAlone?: boolean;
  /** The fees have been reset with the market. */
  isLit?: boolean;
  onChange: (fees: Partial<Fees>) => void;
};

export function FeeCards({ fees, checked = fees, unit, decimals, isAlone, isLit, onChange }: Props) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const row = (fee: Fee) => (
    <NumberRow
      key={fee}
      required={!isNew}
      title={`AIMode.${fee}`}
      value={fees[fee]}
      unit={fee === 'taxRate' ? '%' : perKWh(unit)}
      message={verifyNum(checked[fee], fee, decimals)}
      onChange={(text) => onChange({ [fee]: text })}
    />
  );
  const hasHeadings = isNew && isAlone;
  const card = (price: string, shown: Fee[]) => (
    <>
      {hasHeadings && <Heading>{t(price)}</Heading>}
      <RowCard title={hasHeadings ? undefined : price} isLit={isLit}>
        {shown.map(row)}
        <Text kind="hint" style={styles.formula}>{`${t(price)} ${t(`${price}Formula`)}`}</Text>
      </RowCard>
    </>
  );
  return (
    <>
      {card('AIMode.actualExportPrice', ['handlingFee'])}
      {card('AIMode.actualImportPrice', ['distributionFee', 'taxRate'])}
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

const styles = StyleSheet.create({ formula: { paddingBottom: 14 } });
