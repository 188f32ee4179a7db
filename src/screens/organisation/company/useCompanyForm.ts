/*
 * Joins a company page's state with the parts that the forms have in common. Values flow in from
 * the page and leave through `change` and `save`; picks returned by other pages take the same way
 * as typed input. The rights follow from the app's user and the organisation code in the values,
 * so they are worked out again when a record arrives.
 */
import { useEffect } from 'react';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { store, useAppSelector } from '../../../core/store';
import { getCoutryListData } from '../../../core/store/common';
import type { FormValues } from '../../../ui/forms/rules/types';
import { nameRow, requiredRow } from '../formRows';
import { companyRights } from '../orgRights';
import type { CompanyValues } from './company';

type Source = {
  values: CompanyValues;
  change: (fields: CompanyValues) => void;
  save: (values: CompanyValues) => void;
  isBusy: boolean;
};

/** What the create and the edit page share: their rows, and what the value pages hand back. */
export function useCompanyForm({ values, change, save, isBusy }: Source) {
  // `ticket` is dropped, so that it does not end up among the form's values.
  useReturnedValue<CompanyValues & { ticket?: unknown }>(({ ticket: _, ...chosen }) => change(chosen));
  useEffect(() => {
    // A list already in the store is not asked for again, and nothing here waits for it.
    if (!store.getState().common.countryList.length) store.dispatch(getCoutryListData());
  }, []);
  const user = useAppSelector(({ app }) => app.appUserInfo);
  const rights = companyRights(user, values.orgCode);

  return {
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
      onConfirm: (confirmed: FormValues) => save(confirmed),
    },
  };
}
