/*
 * Runs the set-up of a new account in up to two steps. Stored regional settings fill the form
 * first, and a newly picked country brings its default time zone along. Saving the first step
 * opens the home page if it is the last step, and otherwise leads to the password. Saving the
 * password ends the session. Loading and saving count together as busy.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { passwordFormat } from '../../base/passwordFormat';
import type { ScreenProps } from '../../base/routes';
import { StorageUtils, userAccount } from '../../base/storage';
import type { OptionEntry } from '../../base/types';
import { AccountApi, UserSettingApi } from '../../core/cloud/accountApi';
import { useBusy } from '../../core/hooks/useBusy';
import { endSession } from '../../core/session/endSession';
import { leaveSession } from '../../core/session/notices';
import { rememberNewPassword } from '../../core/session/rememberedAccounts';
import { keepDatePattern, loadUser } from '../../core/session/session';
import { useAppSelector } from '../../core/store';
import { roleHome, type SystemBootParams } from '../../navigation/roleHome';
import { newPasswordField, repeatedPasswordField } from '../../ui/look/accountFields';
import type { Field } from '../../ui/look/field';
import { fetchDateFormats, fetchRegionalSettings, type RegionalSettings } from './regionalSettings';
import { useEndSessionOnBack } from './useEndSessionOnBack';

declare module '../../base/routes' {
  interface RouteParams {
    systemBoot: SystemBootParams;
  }
}

export type SystemBootProps = ScreenProps<'systemBoot'>;

export type SetUpValues = RegionalSettings & { newPassword?: string; repeatPassword?: string };

export const passwordFields: Field<keyof SetUpValues>[] = [
  newPasswordField('newPassword', 'login.newPassword'),
  repeatedPasswordField('repeatPassword', 'login.confirmNewPassword', 'newPassword'),
];

/** What a new account sets up at its first sign-in: region and dates, then a password of its own. */
export function useSystemBoot({ navigation, route }: SystemBootProps) {
  // `isOwner` is used here for one thing only: the first step is also the last. A start at step 2
  // leaves no way back to step 1, see `mayGoBack`.
  const { step: firstStep = 1, isOwner: isLastStep = false } = route.params ?? {};
  const [step, setStep] = useState(firstStep);
  const [values, setValues] = useState<SetUpValues>({});
  const [dateFormats, setDateFormats] = useState<OptionEntry[]>([]);
  const [isLoading, setLoading] = useState(true);
  const [isSaving, save] = useBusy();
  const locale = useAppSelector(({ app }) => app.locale);

  // The country's name follows the language.
  const countries = useAppSelector(({ common }) => common.countryList);
  // Only the shown text is replaced; the country's code and the state stay untouched. If the list
  // does not hold the country, the name from the settings remains.
  const shownValues = useMemo(() => {
    const country = countries.find(({ value }) => value === values.region?.value);
    return country ? { ...values, region: { ...values.region, text: country.text } } : values;
  }, [countries, values]);

  useEffect(() => {
    fetchRegionalSettings()
      .then((known) => {
        if (!known) return;
        // Merged into the current state, so a password typed meanwhile is kept, while region, time
        // zone and date format are replaced by the stored ones.
        setValues((now) => ({ ...now, ...known }));
        keepDatePattern(known.dateFormat);
      })
      .catch(() => {}) // The user fills in the fields.
      .finally(() => setLoading(false));
  }, []);

  const loadDateFormats = useCallback(async () => setDateFormats(await fetchDateFormats()), []);
  // The options come in the app's language, which can be changed from here; what failed is asked again when the page comes back.
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: see above
    useCallback(() => {
      loadDateFormats().catch(() => {});
    }, [locale]),
  );

  useEndSessionOnBack();

  // The last country picked wins. If A is picked and then B before A's answer is there, the ref
  // holds B and A's time zone is dropped. It is a ref because a waiting call would see state only
  // as it was when the call began.
  const newestRegion = useRef<string>(undefined);
  const takeZoneOf = async (region: string) => {
    newestRegion.current = region;
    setLoading(true);
    try {
      const { timezone, timezoneKey } = (await UserSettingApi.defaultCountry(region)) ?? {};
      if (timezoneKey && newestRegion.current === region)
        setValues((now) => ({ ...now, timeZone: { text: timezone, value: timezoneKey } }));
    } catch {
      // The time zone stays for the user to choose.
    } finally {
      setLoading(false);
    }
  };

  const openHome = async () => {
    const { userType } = await loadUser();
    // A reset and not a navigation, so that the back key cannot return to the set-up. It is
    // skipped if the user has moved on during the loading.
    if (navigation.isFocused()) navigation.reset({ index: 0, routes: [roleHome(userType)] });
  };

  return {
    step,
    isLastStep,
    mayGoBack: firstStep === 1,
    backToFirstStep: () => setStep(1),
    backToLogin: () => leaveSession(),
    isBusy: isLoading || isSaving,
    dateFormats,
    /** Without options their list stays shut, and a press on the row asks for them again. */
    dateFormatPanel: {
      pressBefore() {
        if (dateFormats.length > 0) return true;
        save(loadDateFormats);
        return false;
      },
    },
    values: shownValues,
    // `values` is still the state before this change, so the comparison finds a new country.
    // Without it, an edit of any other field would fetch the default again and overwrite a time
    // zone chosen by hand.
    change(next: SetUpValues) {
      setValues(next);
      const region = next.region?.value;
      if (region && region !== values.region?.value) takeZoneOf(region);
    },
    saveSettings: ({ region, timeZone, dateFormat }: SetUpValues) =>
      save(async () => {
        // An incomplete form ends here without a request or a change of step.
        if (!region?.value || !timeZone?.value || !dateFormat) return;
        await UserSettingApi.setCustomSetting({ region: region.value, dateFormat, timeZone: timeZone.value });
        // Comes after the request, so a pattern the cloud has refused is not kept, and the step
        // does not change either.
        keepDatePattern(dateFormat);
        if (isLastStep) await openHome();
        else setStep(2);
      }),
    savePassword: ({ newPassword = '', repeatPassword = '' }: SetUpValues) =>
      save(async () => {
        // The order matters: a refused password throws here, so the remembered one stays as it is
        // and the session goes on. The cloud gets both entries through `passwordFormat`, while
        // `rememberNewPassword` takes the password as typed.
        await AccountApi.modifyPwdFirst({ newPassword: passwordFormat(newPassword), repeatPassword: passwordFormat(repeatPassword) });
        await rememberNewPassword(await StorageUtils.get<string>(userAccount), newPassword);
        await endSession();
      }),
  };
}
