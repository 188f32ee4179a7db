/*
 * Loads the price settings into a draft, applies edits to it and saves it. Prices and advanced
 * settings are loaded together, while the device is read separately, and saving needs both.
 * Results from the Strategy and InputPrice screens are merged into the draft here. A save goes one
 * of two ways: as a push with its own sheet when the prices are in use, or as a plain request that
 * ends in a toast.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import type { RouteResults } from '../../../../base/routes';
import { paramsApi } from '../../../../core/cloud/paramsApi';
import type { DynamicAdvancedSetting, DynamicPriceSetting } from '../../../../core/cloud/stationRecords';
import { useReturnedValue } from '../../../../core/hooks/returnValue';
import { useDraft } from '../../../../core/hooks/useDraft';
import { useI18nFormat } from '../../../../i18n';
import { useLook } from '../../../../ui/look/look';
import { useToast } from '../../../../ui/look/useToast';
import { useCloudDevice } from '../../../params/shared/useCloudDevice';
import { useCanChange } from '../../shared/access';
import { type PeriodForm, periodView } from '../../time-of-use/periodForm';
import { dischargesLow } from '../../time-of-use/plan';
import { isOtherMarket, readPrices } from '../priceRecord';
import type { PriceParams } from '../sources';
import { usePlanPush } from '../usePlanPush';
import { hasConditions, withKind, withPrice } from './conditions';
import { buildAddressMapFromCurToUWorkModel, buildCurToUWorkModelFromAddressMap, TOU_PRICE_MODEL_KEYS as LEVELS } from './workModels';

/**
 * The union of what the two screens hand back.
 */
type Returned = RouteResults[`/screens/paramsController/IntelligentMode/AdvancedSetting/${'Strategy' | 'InputPrice'}`];

/** The trigger with its thresholds is one choice; `forms` says what happens at each price level. */
type Loaded = { basic: DynamicPriceSetting; setting: DynamicAdvancedSetting; autoExportLimit: boolean; forms: PeriodForm[] };

async function load(sn: string, before?: Loaded): Promise<Loaded | undefined> {
  const [basic, stored] = await Promise.all([
    readPrices(sn, before?.basic),
    paramsApi.getDynamicElecPriceAdvancedSetting<DynamicAdvancedSetting>(sn),
  ]);
  // An empty reply says that nothing is stored yet, unless there was something.
  if (!basic || (!stored?.ctrlType && before?.setting.ctrlType)) return undefined;
  const setting = stored ?? {};
  // Forms follow the order of LEVELS. Saving pairs them with the level keys by index again, so the
  // order must not change in between.
  const forms = LEVELS.map((level) => buildCurToUWorkModelFromAddressMap(setting[level]));
  return { basic, setting, autoExportLimit: !!setting.autoExportLimit, forms };
}

/** Which fields a level has depends on the device, so the levels are not shown or saved before that has been read. */
export function useAdvancedSettings(params: PriceParams) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const navigation = useNavigation();
  const canChange = useCanChange(params.isShare);
  const device = useCloudDevice(params);
  const { sn, value: read } = device;
  const push = usePlanPush(sn);
  const [isAsking, setAsking] = useState(false);
  const draft = useDraft(sn || undefined, {
    load,
    parts: ['forms'],
    isOther: (now, before) => isOtherMarket(now.basic, before.basic),
    onDropped: () => toast(t('AIMode.PriceDataChangeTips'), 'error'),
    async save({ basic, setting, autoExportLimit, forms }) {
      // A form gives no model while the device is unread. One missing model ends the save before
      // anything is sent.
      const models = forms.map((form) => read && buildAddressMapFromCurToUWorkModel(form, read));
      if (!models.every(Boolean)) return false;
      // The order of the spreads matters: setting still carries the level records as loaded, and
      // the models built from the forms must overwrite them.
      const body = { ...setting, autoExportLimit, ...Object.fromEntries(LEVELS.map((level, index) => [level, models[index]])) };
      const request = () => paramsApi.saveDynamicElecPriceAdvancedSetting(sn, body);
      if (basic.using) {
        // From here on the sheet reports and leads back.
        push.start(request);
        return 'unsettled';
      }
      // An empty reply counts as a failure and keeps the user on the screen.
      const isSaved = !!(await request());
      if (!isSaved) toast(t('failed.save'), 'error');
      return isSaved;
    },
    onSaved() {
      toast(t('setting.success'), 'success');
      // The user may have left while the request ran, and going back then would close a different
      // screen.
      if (navigation.isFocused()) navigation.goBack();
    },
  });
  const { value, stored } = draft;
  // Merges a few fields into the setting and leaves the rest alone. Before the draft has loaded it
  // does nothing.
  const change = (fields: DynamicAdvancedSetting) => value && draft.change({ setting: { ...value.setting, ...fields } });
  useReturnedValue<Returned>((result) => {
    if (!value || !stored) return;
    const { setting } = value;
    // withKind also needs the stored setting, from which it restores percentages that were left
    // invalid.
    change('type' in result ? withKind(setting, stored.setting, result.type) : withPrice(setting, result.priceType, result.price));
  });

  const contents = value?.forms.map((form) => read && periodView(form, read).content) ?? [];
  // The new look holds fixed prices to the source's own decimals, or 2 if unknown; the classic
  // look accepts up to 5.
  const priceDecimals = useLook() === 'new' ? (value?.setting.sourceScala ?? 2) : 5;
  // One level without content is enough to block saving. As the contents need the device, this
  // also stays false until it has been read.
  const isComplete = !!value && hasConditions(value.setting, priceDecimals) && contents.every(Boolean);
  return {
    device,
    source: {
      ...draft,
      async refresh() {
        // The page shows one source, so a refresh has to renew both the draft and the device.
        await Promise.all([draft.refresh(), device.refresh()]);
      },
    },
    draft,
    push,
    change,
    canSave: canChange && !!value?.basic.online && draft.isChanged && isComplete && !push.loading,
    // If the content of any level makes dischargesLow true, the question comes first and the save
    // waits for its answer.
    confirm: () => (contents.some((content) => content && dischargesLow(content, sn)) ? setAsking(true) : draft.save()),
    question: {
      visible: isAsking,
      // Either answer closes the question. No leaves the draft as it was, ready for more edits.
      onAnswer(isYes: boolean) {
        setAsking(false);
        if (isYes) draft.save();
      },
    },
  };
}
