import { useI18nFormat } from '../../../../i18n';
import { Card } from '../../../../ui/look/Card';
import { Page } from '../../../../ui/look/Page';
import { Text } from '../../../../ui/look/Text';
import { Footnote } from '../rows';

export default function EletricPriceInstruct() {
  const { t } = useI18nFormat();
  return (
    <Page>
      <Card title={t('AIMode.actualExportPrice')}>
        <Text>{t('AIMode.actualExportPriceFormula')}</Text>
      </Card>
      <Footnote>{t('AIMode.handlingFeeFormula')}</Footnote>
      <Card title={t('AIMode.actualImportPrice')}>
        <Text>{t('AIMode.actualImportPriceFormula')}</Text>
      </Card>
      <Footnote>{t('AIMode.distributionFeeExplain')}</Footnote>
      <Footnote>{t('AIMode.taxRateExplain')}</Footnote>
      <Card>
        <Text kind="label">{t('AIMode.priceExplain')}</Text>
      </Card>
    </Page>
  );
}
