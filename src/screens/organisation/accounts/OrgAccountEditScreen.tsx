/*
 * Adds an account to an organisation, or edits one when the route names it. The draft is filled
 * from the organisation's record or from `NEW`; the form changes name, email and role, while the
 * covered range comes back from the jurisdiction screen and is merged separately. Saving turns the
 * draft into a request body and checks the range before anything is sent.
 */
import { useLayoutEffect } from 'react';
import { listOf } from '../../../base/lists';
import type { RouteResults, ScreenProps } from '../../../base/routes';
import { isSameData } from '../../../base/values';
import { addOrgAccount, editOrgAccount, getOrgDetail, type OrgAccountEntry, type OrgId } from '../../../core/cloud/organisationApi';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { useDraft } from '../../../core/hooks/useDraft';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { FormLegacy } from '../../../ui/forms/classic/FormLegacy';
import type { FormValues } from '../../../ui/forms/rules/types';
import { Loaded } from '../../../ui/look/Loaded';
import { PageFrame } from '../../../ui/look/PageFrame';
import { useToast } from '../../../ui/look/useToast';
import { emailRow, nameRow, requiredRow } from '../formRows';
import { reachesRole } from '../orgRights';
import { isSameId } from '../tree/orgTree';
import { finishChange } from '../useOrgChanges';
import { type Covered, coveredBy, type Jurisdiction, jurisdictionOf, rangeOf, withRange } from './jurisdiction';
import { type Role, useRoles } from './useRoles';

declare module '../../../base/routes' {
  interface RouteParams {
    /** Without an account a new one is added. */
    'account/new': { orgId: OrgId; accountId?: OrgId | null; accountTypes: Role[] };
  }
}

type Account = {
  name?: string;
  email?: string;
  role?: string;
  covered: Covered;
  /** The address that the account has now. */
  address: string;
};

const NEW: Account = { covered: {}, address: '' };

/**
 * The email is copied twice: `email` follows the form, while `address` keeps the loaded one, by
 * which the edit request names the account.
 */
const accountOf = (entry: OrgAccountEntry): Account => ({
  name: entry.name ?? '',
  email: entry.email ?? '',
  role: entry.userRole ?? '',
  covered: coveredBy(jurisdictionOf(entry)),
  address: entry.email ?? '',
});

const needsRange = (role: unknown) => role === 'ORDINARY' || role === 'VISITOR';
/**
 * Counts the organisations, or the stations when there are none: 2 organisations give 2, no
 * organisations and 3 stations give 3. Zero means that nothing is covered.
 */
const sizeOf = ({ orgRanges, orgStationRanges }: Jurisdiction) => orgRanges.length || orgStationRanges.length;

export default function OrgAccountEditScreen({ navigation, route }: ScreenProps<'account/new'>) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const { orgId, accountId, accountTypes } = route.params;
  const user = useAppSelector(({ app }) => app.appUserInfo);
  const roles = useRoles(accountTypes).filter(({ value }) => reachesRole(user, value));
  useLayoutEffect(() => navigation.setOptions({ title: t(accountId ? 'account.edit' : 'account.new') }), [navigation, accountId, t]);

  const draft = useDraft<Account>(
    { orgId, accountId },
    {
      parts: ['covered'],
      async load() {
        if (!accountId) return NEW;
        const { orgAccountList } = await getOrgDetail(orgId);
        const entry = listOf(orgAccountList).find(({ id }) => isSameId(id, accountId));
        // Gives undefined when the organisation no longer lists the account.
        return entry && accountOf(entry);
      },
      // An ORDINARY account stored without a range can still get a new name, but changing ADMIN to
      // ORDINARY without a range stops at the toast, before any request.
      async save(account, _, stored) {
        const { name = '', email = '', role = '', covered, address } = account;
        // If organisation 3 was already stored and station 9 was chosen since, only station 9 is
        // sent.
        const range = rangeOf(covered, stored.covered);
        // What others have left without a range may be corrected in its other fields.
        if (needsRange(role) && !sizeOf(range) && (role !== stored.role || !isSameData(covered, stored.covered))) {
          toast(t('org.notice.selectRange'));
          return false;
        }
        const body = { name, email, userRole: role, orgRanges: range.orgRanges, stations: range.orgStationRanges };
        // `email` after the spread replaces the typed address with the current one; the typed one
        // travels as `newEmail`.
        if (accountId) await editOrgAccount({ ...body, email: address, newEmail: email }, { orgId, accountId });
        else await addOrgAccount(body, { orgId });
      },
      onSaved: () => finishChange(navigation, accountId ? 'base.editSuccess' : 'base.createdSuccess'),
    },
  );
  // A returned range is ignored while the draft has no value. Ids that were taken out stay as
  // null: with 1 and 2 covered, a return of 2 and 3 leaves 1 as null, so the removal itself counts
  // as a change.
  useReturnedValue<RouteResults['/common/settings/jurisdiction']>(
    (range) => draft.value && draft.change({ covered: withRange(draft.value.covered, range) }),
  );

  const rangeNow = ({ covered }: Account) => rangeOf(covered, draft.stored?.covered ?? {});
  // The range row is shown only for roles that need one. It is not required by the form, since
  // `save` makes that check and can tell an untouched account from a new choice.
  const rowsOf = (account: Account) => [
    nameRow('name', 'orgDetail.accountName', 'orgDetail.accountNameEmpty', 'orgDetail.accountNameRule'),
    emailRow('login.email'),
    requiredRow('role', 'orgDetail.role', { type: 'pick', options: roles }),
    requiredRow('jurisdictionTotal', 'orgDetail.jurisdiction', {
      type: 'jurisdiction',
      isShown: needsRange(account.role),
      isRequired: false,
      requiredStyle: true,
      extraParams: rangeNow(account),
    }),
  ];
  const totalOf = (range: Jurisdiction) =>
    sizeOf(range) ? `${t(range.orgRanges.length ? 'orgDetail.org' : 'station.title')} (${sizeOf(range)})` : '';
  // Picks the three editable fields, so that the display text in `jurisdictionTotal` does not get
  // into the draft.
  const typed = ({ name, email, role }: FormValues) => ({ name, email, role }) as Partial<Account>;
  return (
    <PageFrame>
      <Loaded source={draft}>
        {(account) => (
          <FormLegacy
            layout="full-page"
            showAllLines
            options={rowsOf(account)}
            value={{ ...typed(account), jurisdictionTotal: totalOf(rangeNow(account)) }}
            action="org_now_inneraccount_edit"
            loading={draft.isSaving}
            onChange={(values) => draft.change(typed(values))}
            onConfirm={(values) => draft.save(typed(values))}
          />
        )}
      </Loaded>
    </PageFrame>
  );
}
