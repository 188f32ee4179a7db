import { StackActions, useNavigation } from '@react-navigation/native';
import { useMemo, useState } from 'react';
import { watchAbsence } from '../../../../base/away';
import type { RouteResults } from '../../../../base/routes';
import { paramsApi } from '../../../../core/cloud/paramsApi';
import { CommonOptionApi, StationApi } from '../../../../core/cloud/stationApi';
import type { DynamicPriceSetting, PriceSources } from '../../../../core/cloud/stationRecords';
import { useReturnedValue } from '../../../../core/hooks/returnValue';
import { useDraft } from '../../../../core/hooks/useDraft';
import { monitorToUResult } from '../../../../device/link/relay/timeOfUse';
import { writeThroughCloud } from '../../../../device/send/send';
import { groupsFor } from '../../../../device/settings/groups';
import { currentValue } from '../../../../device/settings/rules/evaluate';
import { asNumber } from '../../../../device/settings/rules/judge';
import type { SettingContext } from '../../../../device/settings/types';
import { i18nFormat, useI18nFormat } from '../../../../i18n';
import { useToast } from '../../../../ui/look/useToast';
import { cloudPage } from '../../../params/shared/cloudPage';
import { useCloudDevice } from '../../../params/shared/useCloudDevice';
import { useEdits } from '../../../params/shared/useEdits';
import { useCanChange } from '../../shared/access';
import { areValid } from '../fees';
import { isOtherMarket, readPrices } from '../priceRecord';
import { Octopus, type PriceParams, showDateSelect } from '../sources';
import { usePlanPush } from '../usePlanPush';
import { type BasicForm, changesInterval, changesPrices, filledFees, formOf, handleRegion, type Region, withMarket } from './basicForm';

const LAST_STEP = 2;

type Loaded = { setting: DynamicPriceSetting; form: BasicForm; sources: PriceSources };
type Question = 'interval' | 'zeroExport';

function limitsOf(context: SettingContext) {
  const isOn = (code: string) => asNumber(currentValue(context, code)) === 1;
  const kW = (code: string) => context.changes?.[code]?.valueName ?? context.values[code];
  const inWatts = /^4[0-6]$/.test(context.sn.slice(11, 13));
  return {
    exportLimit: isOn('antiRefluxState'),
    importLimit: isOn('compensate'),
    powerToGrid: kW(inWatts ? 'upPowerPct2' : 'upPowerPct'),
    powerFromGrid: kW('powerFromGrid'),
  };
}

/** The limits are written to the device first; only then does the cloud get the record. */
export function useBasicSetting(params: PriceParams) {
  const { showAllStep = true, isShare, isDynamic, ratedPower, timeZone } = params;
  const { t } = useI18nFormat();
  const toast = useToast();
  const navigation = useNavigation();
  const canChange = useCanChange(isShare);
  const device = useCloudDevice(params);
  const { sn, value: read } = device;
  const limits = useEdits(
    sn,
    useMemo(() => read && cloudPage(groupsFor('IntelligentMode', { ...read, isOwner: true }), read), [read]),
  );
  const leave = () =>
    navigation.isFocused() &&
    navigation.dispatch(
      StackActions.popTo('/screens/paramsController/dynamicTime', { sn, isShare, isDynamic, ratedPower, timeZone }, { merge: true }),
    );
  const push = usePlanPush(sn, ({ isSaved, isOpen }) => isSaved && !isOpen && leave());
  const [step, setStep] = useState(0);
  const [isChecked, setChecked] = useState(false);
  const [question, ask] = useState<Question>();
  const [isMarketChanged, setMarketChanged] = useState(false);

  const { view } = limits;
  const changes = Object.entries(view?.context.changes ?? {});
  const draft = useDraft<Loaded, string | undefined>(sn || undefined, {
    parts: ['form'],
    isOther: (now, before) => isOtherMarket(now.setting, before.setting),
    onDropped: () => toast(t('AIMode.PriceDataChangeTips'), 'error'),
    async load(sn, before?: Loaded) {
      const [setting, sources] = await Promise.all([
        readPrices(sn, before?.setting),
        CommonOptionApi.getIntelligentModeCountryList({ isAllSource: true }).catch(() => null),
      ]);
      return setting && { setting, form: formOf(setting, sources ?? {}), sources: sources ?? {} };
    },
    async save({ form, setting }, sn, now) {
      // The record holds the limits, too, and others may have changed them on the device.
      const limitsNow = view && (await device.readNow());
      if (!limitsNow) return false;
      if (changes.length > 0) {
        const values = Object.fromEntries(changes.map(([code, change]) => [code, change?.value ?? null]));
        const isWritten = await writeThroughCloud(device.target, values);
        device.readBack();
        if (!isWritten) {
          limits.reset();
          toast(t('operate.fail'), 'error');
          return false;
        }
      }
      const { source, countryId, biddingZone } = form;
      const timeIntervalType = showDateSelect() && source !== Octopus ? form.timeIntervalType : undefined;
      const power = limitsOf({ ...limitsNow, changes: view.context.changes });
      const body = { source, countryId, biddingZone, timeIntervalType, ...filledFees(form), ...power };
      const request = () => paramsApi.saveDynamicElecPriceUserSetting(sn, body);
      if (setting.using && changesPrices(form, now.form)) {
        // From here on the sheet reports and leads back.
        push.start(request);
        return 'unsettled';
      }
      const wasAway = watchAbsence();
      const planStatus = setting.using && (await monitorToUResult(sn).catch(() => undefined));
      if (wasAway()) {
        toast(t('operate.fail'), 'error');
        return false;
      }
      // The record is right already; its plan is what the inverter has refused.
      if (planStatus === 'FAILED') {
        push.start(async () => (await request()) && StationApi.RunDynamicStrategy(sn));
        return 'unsettled';
      }
      const isSaved = (await request()) !== false;
      if (!isSaved) toast(t('operate.fail'), 'error');
      return isSaved;
    },
    onSaved: () => finish(),
  });
  const { value: loaded, stored } = draft;
  const form = loaded?.form;
  const change = (fields: Partial<BasicForm>) => form && draft.change({ form: { ...form, ...fields } });
  const setMarket = (source: string, country: Region | undefined) => {
    const next = form && withMarket(form, source, country);
    if (!next || next === form) return;
    change(next);
    setMarketChanged(true);
  };
  useReturnedValue<RouteResults['/common/AIModeRegionOrTimeZone']>((result) => {
    if ('timeZone' in result) change({ biddingZone: result.timeZone.value });
    else if (form) setMarket(form.source, result.region);
  });

  const isLast = showAllStep || step === LAST_STEP;
  const limitsPass = !!view && (changes.length === 0 || view.canSend) && !device.isRefreshing;

  const finish = () => {
    // The first time the record alone changes nothing in the house.
    toast(loaded?.setting.using ? t('operate.success') : i18nFormat('intelligent.saved', { button: t('Run') }), 'success');
    leave();
  };

  const handleNext = () => {
    if (!form) return;
    const passes = !!form.countryId && !!form.biddingZone && ((step === 0 && !isLast) || areValid(filledFees(form), form.sourceScala));
    setChecked(!passes);
    if (!passes) return;
    if (!isLast) return setStep(step + 1);
    const limit = view && limitsOf(view.context);
    if (limit?.exportLimit && asNumber(limit.powerToGrid) === 0) ask('zeroExport');
    else draft.save();
  };

  return {
    /** The limits come from the device, which may answer later than the cloud, or not at all. */
    limitsSource: { ...device, value: view },
    source: {
      ...draft,
      async refresh() {
        await Promise.all([draft.refresh(), device.refresh()]);
      },
    },
    step,
    setStep,
    isLast,
    isChecked,
    isSending: draft.isSaving,
    limits,
    push,
    change,
    isMarketChanged,
    setMarketChanged,
    handleChangeSource: (source: string) =>
      form && loaded && source !== form.source && setMarket(source, handleRegion(form.countryId, source, loaded.sources)),
    /** Once the cloud has the record, only its plan can still fail: nothing is left to save here. */
    endPush: () => (push.succeeded ? finish() : push.isSaved && leave()),
    canGoOn: canChange && !!loaded?.setting.online && !push.loading && (!isLast || limitsPass),
    question,
    answer(isYes: boolean) {
      ask(undefined);
      if (isYes && question === 'interval') handleNext();
      if (isYes && question === 'zeroExport') draft.save();
    },
    goOn: () => (form && stored?.setting.using && changesInterval(form, stored.form) ? ask('interval') : handleNext()),
  };
}

export type BasicSetting = ReturnType<typeof useBasicSetting>;
