import { decimalFormatter } from '../../../../base/numbers';
import { i18nFormat, useI18nFormat } from '../../../../i18n';
import { Card } from '../../../../ui/look/Card';
import { Page } from '../../../../ui/look/Page';
import { Text } from '../../../../ui/look/Text';

/** Amperes of the main breaker, and the kW that it lets through on three phases. */
const EXAMPLES = [
  [16, 11],
  [20, 13.8],
  [32, 22],
];

export default function PowerGridExplain() {
  const { t } = useI18nFormat();
  return (
    <Page>
      <Card title={t('AIMode.gridTipTitle')}>
        {EXAMPLES.map(([currentNum, power]) => (
          <Text key={currentNum}>{i18nFormat('AIMode.gridTip', { currentNum, powerNum: decimalFormatter(power) })}</Text>
        ))}
      </Card>
      <Card title={t('AIMode.gridTipFormula')}>
        <Text>{`${t('AIMode.ACBreakerCurrent')} x 3 × 230`}</Text>
      </Card>
    </Page>
  );
}
