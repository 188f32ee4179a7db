import { useMemo, useState } from 'react';
import { listOf } from '../../../base/lists';
import { selectedStation } from '../../../base/records';
import type { ScreenProps } from '../../../base/routes';
import { UserSettingApi } from '../../../core/cloud/accountApi';
import { withinOneRequest } from '../../../core/cloud/http';
import { getOrgSingle } from '../../../core/cloud/organisationApi';
import { OwnerStationApi, StationApi } from '../../../core/cloud/stationApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { watchSend } from '../../../core/hooks/watchSend';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { dayText, today } from '../../../ui/shared/dates/calendar';
import { useUser } from '../useUser';
import { StationForm } from './StationForm';
import { partiesOf, picked, requestOf, type StationValues } from './stationValues';

async function usualPlace(): Promise<StationValues> {
  const settings = listOf(await UserSettingApi.getCustomSetting());
  const own = settings.find(({ businessId }) => businessId === 'user.setting')?.businessBodys;
  return { region: picked(own?.regionName, own?.region), timeZone: picked(own?.timeZoneName, own?.timeZone) };
}

async function ownOrganisation(): Promise<StationValues | undefined> {
  const own = await getOrgSingle();
  return own?.id ? { orgId: picked(own.name, String(own.id)) } : undefined;
}

/** The key of the message when the cloud does not know what was typed. */
async function objection({ email, orgCode }: StationValues, isOwner: boolean) {
  if (isOwner) return orgCode && !(await OwnerStationApi.checkOrgCode(orgCode)) ? 'station.orgCodeNotExist' : undefined;
  return email && (await StationApi.isOrgAccountEmail(email)) ? 'station.mustBeOwnerEmail' : undefined;
}

export default function StationCreate({ navigation }: ScreenProps<'/station/create'>) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const { isOwner, isInstaller } = useUser();
  const [values, setValues] = useState<StationValues>(() => ({ date: dayText(today()) }));
  const [isBusy, run] = useBusy();

  const place = useAnswer('place', { load: usualPlace }).value;
  const organisation = useAnswer(isInstaller, { load: ownOrganisation });
  // A late answer fills only what is still empty, and no form that has not seen it yet can take it back.
  const filled = useMemo(
    () => ({
      ...values,
      region: values.region ?? place?.region,
      timeZone: values.timeZone ?? place?.timeZone,
      orgId: values.orgId ?? organisation.value?.orgId,
    }),
    [values, place, organisation.value],
  );

  const create = (checked: StationValues) =>
    run(async () => {
      const mayGoOn = watchSend(navigation, 'base.notSaved');
      const message = await withinOneRequest(objection(checked, isOwner));
      if (!mayGoOn()) return;
      if (message) return toast(t(message), 'error');
      const request = requestOf(checked, isOwner);
      const id = await (isOwner ? OwnerStationApi.OwnerCreateStation(request) : StationApi.DisCreateStation(partiesOf(checked), request));
      toast(t('base.createSuccess'), 'success');
      if (!navigation.isFocused()) return;
      // The station is there even when its id is not told: staying would invite a second one.
      if (!id) return navigation.goBack();
      const stationId = String(id);
      Object.assign(selectedStation, { id: stationId, name: request.name });
      navigation.replace('/station/success', isOwner ? { stationId, stationName: request.name } : { stationId });
    });

  return (
    <StationForm
      values={filled}
      limits={{ locked: organisation.isWaiting ? ['orgId'] : [] }}
      action="station_list_add"
      isBusy={isBusy}
      onChange={(changed) => setValues((now) => ({ ...now, ...changed }))}
      onSubmit={create}
    />
  );
}
