/*
 * Shows translated help on how the actual export and import prices are formed, each formula
 * followed by notes on the fees in it.
 */
import { useI18nFormat } from '../../../../i18n';
import { Text } from '../../../../ui/look/Text';
import { Starred } from '../rows';
import { Formula, HelpPage } from './HelpPage';

/**
 * The title appears in the classic look only, since the help page leaves it out in the new one.
 */
export default function EletricPriceInstruct() {
  const { t } = useI18nFormat();
  return (
    <HelpPage title={t('AIMode.eletricPriceInstruct')}>
      <Formula name={t('AIMode.actualExportPrice')}>{t('AIMode.actualExportPriceFormula')}</Formula>
      <Starred>{t('AIMode.handlingFeeFormula')}</Starred>
      <Formula name={t('AIMode.actualImportPrice')}>{t('AIMode.actualImportPriceFormula')}</Formula>
      <Starred>{t('AIMode.distributionFeeExplain')}</Starred>
      <Starred>{t('AIMode.taxRateExplain')}</Starred>
      <Text kind="label">{t('AIMode.priceExplain')}</Text>
    </HelpPage>
  );
}
