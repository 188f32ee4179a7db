/*
 * Explains with worked examples how much power a main breaker lets through.
 */
import { decimalFormatter } from '../../../../base/numbers';
import { i18nFormat, useI18nFormat } from '../../../../i18n';
import { Text } from '../../../../ui/look/Text';
import { Formula, HelpPage } from './HelpPage';

/** Amperes of the main breaker, and the kW that it lets through on three phases. */
const EXAMPLES = [
  [16, 11],
  [20, 13.8],
  [32, 22],
];

/**
 * The examples follow the formula at the end, rounded: 16 × 3 × 230 = 11040 W, shown as 11 kW. The
 * current is also the list key, so each may occur only once.
 */
export default function PowerGridExplain() {
  const { t } = useI18nFormat();
  return (
    <HelpPage>
      <Text kind="title">{t('AIMode.gridTipTitle')}</Text>
      {EXAMPLES.map(([currentNum, power]) => (
        <Formula key={currentNum}>{i18nFormat('AIMode.gridTip', { currentNum, powerNum: decimalFormatter(power) })}</Formula>
      ))}
      <Text kind="title">{t('AIMode.gridTipFormula')}</Text>
      <Formula>{`${t('AIMode.ACBreakerCurrent')} x 3 × 230`}</Formula>
    </HelpPage>
  );
}
