import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { Navigation } from '../../../base/routes';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { useBusy } from '../../../core/hooks/useBusy';
import { store, useAppSelector } from '../../../core/store';
import { getCoutryListData } from '../../../core/store/common';
import type { FormValues } from '../../../ui/forms/rules/types';
import { nameRow, requiredRow } from '../formRows';
import { companyRights } from '../orgRights';
import { finishChange } from '../useOrgChanges';
import type { CompanyValues } from './company';

/** What the create and the edit page share: the values, what the value pages hand back, and one save at a time. */
export function useCompanyForm(start: () => CompanyValues, save: (values: CompanyValues) => Promise<unknown>, savedText: string) {
  const navigation = useNavigation<Navigation>();
  const [values, setValues] = useState(start);
  const change = (fields: CompanyValues) => setValues((now) => ({ ...now, ...fields }));
  useReturnedValue<CompanyValues & { ticket?: unknown }>(({ ticket: _, ...chosen }) => change(chosen));
  useEffect(() => {
    if (!store.getState().common.countryList.length) store.dispatch(getCoutryListData());
  }, []);

  const [isBusy, run] = useBusy();
  const user = useAppSelector(({ app }) => app.appUserInfo);
  const rights = companyRights(user, values.orgCode);

  return {
    values,
    change,
    run,
    user,
    rights,
    companyName: nameRow('name', 'orgDetail.componyName', 'orgDetail.componyNameEmpty', 'orgDetail.componyNameRule'),
    platform: requiredRow('platformCode', 'register.platform', {
      type: 'platformCode',
      showRequired: false,
      readOnly: !rights.editsPlatform,
      // Otherwise the page would mark the platform of the route's parameters.
      extraParams: { platformCode: values.platformCode },
    }),
    formProps: {
      layout: 'full-page',
      showAllLines: true,
      disabled: isBusy,
      onChange: (next: FormValues) => change(next),
      onConfirm: (confirmed: FormValues) =>
        run(async () => {
          await save(confirmed);
          finishChange(navigation, savedText);
        }),
    },
  };
}
