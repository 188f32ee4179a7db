import { useLayoutEffect, useState } from 'react';
import type { RouteResults, ScreenProps } from '../../../base/routes';
import { addOrgAccount, editOrgAccount, type OrgAccountEntry, type OrgId } from '../../../core/cloud/organisationApi';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { useBusy } from '../../../core/hooks/useBusy';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { FormLegacy } from '../../../ui/forms/classic/FormLegacy';
import type { FormValues } from '../../../ui/forms/rules/types';
import { useToast } from '../../../ui/look/useToast';
import { emailRow, nameRow, requiredRow } from '../formRows';
import { reachesRole } from '../orgRights';
import { finishChange } from '../useOrgChanges';
import type { Jurisdiction } from './jurisdiction';
import { type Role, useRoles } from './useRoles';

type Stored = Pick<OrgAccountEntry, 'name' | 'email' | 'userRole'> & Partial<Jurisdiction> & { accountId?: OrgId | null };

declare module '../../../base/routes' {
  interface RouteParams {
    'account/new': Stored & { mode: 'add' | 'edit'; orgId: OrgId; accountTypes: Role[] };
  }
}

const needsJurisdiction = (role: unknown) => role === 'ORDINARY' || role === 'VISITOR';

export default function OrgAccountEditScreen({ navigation, route }: ScreenProps<'account/new'>) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const { mode, orgId, accountTypes, ...stored } = route.params;
  const user = useAppSelector(({ app }) => app.appUserInfo);
  const roles = useRoles(accountTypes).filter(({ value }) => reachesRole(user, value));
  const isEdit = mode === 'edit';
  useLayoutEffect(() => navigation.setOptions({ title: t(isEdit ? 'account.edit' : 'account.new') }), [navigation, isEdit, t]);

  const [values, setValues] = useState<FormValues>({ name: stored.name, email: stored.email, role: stored.userRole });
  const [{ orgRanges = [], orgStationRanges = [] }, setJurisdiction] = useState<Partial<Jurisdiction>>(stored);
  useReturnedValue<RouteResults['/common/settings/jurisdiction']>(setJurisdiction);
  const [unit, count] = orgRanges.length ? ['orgDetail.org', orgRanges.length] : ['station.title', orgStationRanges.length];

  const [isBusy, run] = useBusy();
  const save = (confirmed: FormValues) => {
    const { name, email, role } = confirmed as Record<string, string>;
    if (needsJurisdiction(role) && !count) return toast(t('org.notice.selectRange'));
    const body = { name, email, userRole: role, orgRanges, stations: orgStationRanges };
    run(async () => {
      if (isEdit)
        await editOrgAccount({ ...body, email: stored.email ?? '', newEmail: email }, { orgId, accountId: stored.accountId ?? '' });
      else await addOrgAccount(body, { orgId });
      finishChange(navigation, isEdit ? 'base.editSuccess' : 'base.createdSuccess');
    });
  };

  const rows = [
    nameRow('name', 'orgDetail.accountName', 'orgDetail.accountNameEmpty', 'orgDetail.accountNameRule'),
    emailRow('login.email'),
    requiredRow('role', 'orgDetail.role', { type: 'pick', options: roles }),
    requiredRow('jurisdictionTotal', 'orgDetail.jurisdiction', {
      type: 'jurisdiction',
      isShown: needsJurisdiction(values.role),
      isRequired: false,
      requiredStyle: true,
      extraParams: { orgRanges, orgStationRanges },
    }),
  ];
  const value = { ...values, jurisdictionTotal: count ? `${t(unit)} (${count})` : '' };
  return (
    <FormLegacy
      layout="full-page"
      showAllLines
      options={rows}
      value={value}
      action="org_now_inneraccount_edit"
      loading={isBusy}
      onChange={setValues}
      onConfirm={save}
    />
  );
}
