import { useLayoutEffect, useState } from 'react';
import { listOf } from '../../../base/lists';
import type { RouteResults, ScreenProps } from '../../../base/routes';
import { changedFields } from '../../../base/values';
import { addOrgAccount, editOrgAccount, getOrgDetail, type OrgAccountEntry, type OrgId } from '../../../core/cloud/organisationApi';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { useBusy } from '../../../core/hooks/useBusy';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { FormLegacy } from '../../../ui/forms/classic/FormLegacy';
import type { FormValues } from '../../../ui/forms/rules/types';
import { useToast } from '../../../ui/look/useToast';
import { emailRow, nameRow, requiredRow } from '../formRows';
import { reachesRole } from '../orgRights';
import { isSameId } from '../tree/orgTree';
import { finishChange } from '../useOrgChanges';
import { type Jurisdiction, jurisdictionOf } from './jurisdiction';
import { type Role, useRoles } from './useRoles';

type Person = Pick<OrgAccountEntry, 'name' | 'email' | 'userRole'>;
type Stored = Person & Partial<Jurisdiction> & { accountId?: OrgId | null };

declare module '../../../base/routes' {
  interface RouteParams {
    'account/new': Stored & { mode: 'add' | 'edit'; orgId: OrgId; accountTypes: Role[] };
  }
}

type Account = { name: string; email: string; userRole: string; range: Jurisdiction };

const accountOf = ({ name, email, userRole }: Person, { orgRanges = [], orgStationRanges = [] }: Partial<Jurisdiction>): Account => ({
  ...{ name: name ?? '', email: email ?? '', userRole: userRole ?? '' },
  range: { orgRanges, orgStationRanges },
});
const bodyOf = ({ range, ...account }: Account) => ({ ...account, orgRanges: range.orgRanges, stations: range.orgStationRanges });

const needsJurisdiction = (role: unknown) => role === 'ORDINARY' || role === 'VISITOR';
const lacksRange = ({ userRole, range }: Account) =>
  needsJurisdiction(userRole) && !range.orgRanges.length && !range.orgStationRanges.length;

/** The page may have been open for long: what others have changed meanwhile, such as the account's role, stays. */
async function saveAccount(orgId: OrgId, stored: Stored, edited: Account) {
  const { orgAccountList } = await getOrgDetail(orgId);
  const entry = listOf(orgAccountList).find(({ id }) => isSameId(id, stored.accountId));
  const before = accountOf(stored, stored);
  const now = entry ? accountOf(entry, jurisdictionOf(entry)) : before;
  const account = { ...now, ...changedFields(edited, before) };
  if (lacksRange(account)) account.range = edited.range;
  await editOrgAccount({ ...bodyOf(account), email: now.email, newEmail: account.email }, { orgId, accountId: stored.accountId ?? '' });
}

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
    const { role: userRole, ...given } = confirmed as Record<string, string>;
    const account = accountOf({ ...given, userRole }, { orgRanges, orgStationRanges });
    if (lacksRange(account)) return toast(t('org.notice.selectRange'));
    run(async () => {
      if (isEdit) await saveAccount(orgId, stored, account);
      else await addOrgAccount(bodyOf(account), { orgId });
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
