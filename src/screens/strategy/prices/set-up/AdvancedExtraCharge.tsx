import type { ScreenProps } from '../../../../base/routes';
import { paramsApi } from '../../../../core/cloud/paramsApi';
import { useDraft } from '../../../../core/hooks/useDraft';
import { useI18nFormat } from '../../../../i18n';
import { Button } from '../../../../ui/look/Button';
import { Page } from '../../../../ui/look/Page';
import { useToast } from '../../../../ui/look/useToast';
import { type StrategyParams, useCanChange } from '../../shared/access';
import { areValid, feesOf } from '../fees';
import { isOtherMarket, readPrices } from '../priceRecord';
import { getPriceSourceSetting } from '../sources';
import { FeeCards, useFeeHelp } from './FeeCards';

declare module '../../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/IntelligentMode/AdvancedExtraCharge': StrategyParams | undefined;
  }
}

export default function AdvancedExtraCharge({
  route,
  navigation,
}: ScreenProps<'/screens/paramsController/IntelligentMode/AdvancedExtraCharge'>) {
  const { sn, isShare } = route.params ?? {};
  const { t } = useI18nFormat();
  const toast = useToast();
  const canChange = useCanChange(isShare);
  useFeeHelp();
  const draft = useDraft(sn || undefined, {
    load: readPrices,
    isOther: isOtherMarket,
    onDropped: () => toast(t('AIMode.PriceDataChangeTips'), 'error'),
    async save(setting, sn) {
      const isSaved = (await paramsApi.saveDynamicElecPriceUserSetting(sn, { ...setting, ...feesOf(setting) })) !== false;
      if (!isSaved) toast(t('failed.save'), 'error');
      return isSaved;
    },
    onSaved() {
      toast(t('operate.success'), 'success');
      if (navigation.isFocused()) navigation.goBack();
    },
  });
  const decimals = getPriceSourceSetting({ ...draft.value, key: 'feeDecimal' });
  const canSave = canChange && !!draft.value?.online && areValid(feesOf(draft.value), decimals);
  return (
    <Page
      hasFields
      source={draft}
      footer={<Button title={t('base.okTxt')} disabled={!canSave} loading={draft.isSaving} onPress={() => draft.save()} />}
    >
      {(setting) => <FeeCards isAlone fees={feesOf(setting)} unit={setting.unit} decimals={decimals} onChange={draft.change} />}
    </Page>
  );
}
