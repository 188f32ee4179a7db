/*
 * Keeps the draft of the user's regional settings: loads it, saves it, and fills in the time zone
 * that belongs to a newly chosen country. That lookup runs beside the user's own edits, so each
 * question carries a token, and an answer whose token is out of date is dropped. The date pattern
 * is also handed to the session after a load and after a save.
 */
import { useRef, useState } from 'react';
import type { Navigation } from '../../../base/routes';
import type { OptionEntry } from '../../../base/types';
import { UserSettingApi } from '../../../core/cloud/accountApi';
import { useDraft } from '../../../core/hooks/useDraft';
import { keepDatePattern } from '../../../core/session/session';
import { useAppDispatch } from '../../../core/store';
import { getUserDetail } from '../../../core/store/user';
import { i18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { fetchDateFormats, fetchRegionalSettings, type RegionalSettings } from '../regionalSettings';

export type CustomSetting = RegionalSettings & { dateFormats?: OptionEntry[] };

async function load(_: unknown, before?: CustomSetting): Promise<CustomSetting | undefined> {
  const [known, dateFormats] = await Promise.all([fetchRegionalSettings(), fetchDateFormats()]);
  // A reply without a country does not count once a country was known. This stands before
  // keepDatePattern, so such a reply leaves the pattern alone too. On a first load it is accepted,
  // and the form starts with empty rows.
  if (!known?.region?.value && before?.region?.value) return undefined;
  keepDatePattern(known?.dateFormat);
  return { ...known, dateFormats };
}

/**
 * Country and zone count by their value, so an entry that has only a text is still incomplete.
 */
export const isWhole = ({ region, timeZone, dateFormat }: CustomSetting) => !!(region?.value && timeZone?.value && dateFormat);

/** The user's country, time zone and date format. A new country brings its time zone. */
export function useCustomSetting(navigation: Navigation) {
  const toast = useToast();
  const dispatch = useAppDispatch();
  const draft = useDraft('user.setting', {
    load,
    together: ['region', 'timeZone'],
    async save({ region, timeZone, dateFormat }) {
      // This narrows the three to set values and stops before the request if one is empty,
      // whatever the form let through.
      if (!region?.value || !timeZone?.value || !dateFormat) return false;
      await UserSettingApi.setCustomSetting({ region: region.value, dateFormat, timeZone: timeZone.value });
      keepDatePattern(dateFormat);
      // The stored user record gives the pattern at the next start, and its region decides what is offered.
      dispatch(getUserDetail());
    },
    onSaved() {
      toast(i18nFormat('setting.success'), 'success');
      if (navigation.isFocused()) navigation.goBack();
    },
  });

  // Only the newest country's zone counts, and none once the user has picked one by hand.
  const awaited = useRef<object>(undefined);
  const [isAskingZone, setAskingZone] = useState(false);
  // The token and the flag change together here: a token means a question is open, and undefined
  // closes it.
  const awaitZone = (question?: object) => {
    awaited.current = question;
    setAskingZone(!!question);
  };
  // The empty object serves as a token by its identity. If the user picks one country and then
  // another, the first answer finds the second token and returns, leaving the form locked until
  // the second answer comes.
  const takeZoneOf = async (country: string) => {
    const question = {};
    awaitZone(question);
    // A failed lookup counts as no zone: the draft keeps its present one and the lock is still
    // released below.
    const zone = await UserSettingApi.defaultCountry(country).catch(() => undefined);
    if (awaited.current !== question) return;
    if (zone?.timezoneKey) draft.change({ timeZone: { text: zone.timezone, value: zone.timezoneKey } });
    awaitZone(undefined);
  };

  return {
    draft,
    isAskingZone,
    change({ region, timeZone, dateFormat }: CustomSetting) {
      // Both comparisons need the draft as it was, so they come before draft.change. A new country
      // goes first and opens a question; a zone changed by hand closes the open one; a new date
      // format alone touches neither.
      if (region?.value && region.value !== draft.value?.region?.value) takeZoneOf(region.value);
      else if (timeZone?.value !== draft.value?.timeZone?.value) awaitZone(undefined);
      draft.change({ region, timeZone, dateFormat });
    },
  };
}
