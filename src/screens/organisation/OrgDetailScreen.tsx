/*
 * Loads one organisation by the id in the route and shows its company card, followed by its
 * internal accounts when it has some. The loaded record also feeds the button for adding an
 * organisation. The signed-in user and the comparison with the user's own organisation decide
 * which flags and actions the cards receive. A reported change causes another read while this
 * screen is in focus.
 */
import { useEffect } from 'react';
import { listOf } from '../../base/lists';
import type { ScreenProps } from '../../base/routes';
import { getOrgDetail, type OrgId } from '../../core/cloud/organisationApi';
import { useAnswer } from '../../core/hooks/useAnswer';
import { useAppSelector } from '../../core/store';
import { Page } from '../../ui/look/Page';
import { ViewWithRoleControl } from '../../ui/shared/rights/roleControls';
import { OrgAccountListCard } from './accounts/OrgAccountListCard';
import { OrgCompanyInfoCard } from './company/OrgCompanyInfoCard';
import { useAddOrgButton } from './company/useAddOrgButton';
import { companyRights, orgFlags } from './orgRights';
import { isSameId } from './tree/orgTree';
import { clearOrgChanged, useOrgChanges } from './useOrgChanges';

declare module '../../base/routes' {
  interface RouteParams {
    /** `originOrgInfo` is the user's own organisation. */
    'org/detail': { orgId: OrgId; originOrgInfo?: { id: OrgId; code?: string | null; name?: string | null } };
  }
}

async function loadDetail(orgId: OrgId) {
  const record = await getOrgDetail(orgId);
  // Falls back to the requested id when the record brings none, so the code that uses the record
  // has an id to work with.
  return { ...record, id: record.id ?? orgId };
}

export default function OrgDetailScreen({ route, navigation }: ScreenProps<'org/detail'>) {
  const { orgId, originOrgInfo } = route.params;
  const user = useAppSelector(({ app }) => app.appUserInfo);
  const detail = useAnswer(orgId, { load: loadDetail, onFocus: true });
  useEffect(clearOrgChanged, []);
  useOrgChanges(() => {
    clearOrgChanged();
    // A return reads by itself.
    if (navigation.isFocused()) detail.refresh();
  });
  // The hook is called even before the record has arrived and then gets the empty value. The
  // cloud's `platformCode` is handed on as `platform`.
  useAddOrgButton(detail.value && { ...detail.value, platform: detail.value.platformCode });

  // While the own organisation is not known, this may be it: the narrower rights hold.
  const isOwn = !originOrgInfo || isSameId(orgId, originOrgInfo.id);
  return (
    <Page source={detail}>
      {(org) => (
        <>
          <OrgCompanyInfoCard
            orgInfo={org}
            flags={orgFlags(user, isOwn, originOrgInfo?.code)}
            showsPlatform={companyRights(user).seesPlatform}
          />
          {listOf(org.orgAccountList).length > 0 && (
            <ViewWithRoleControl action="org_now_inneraccount_view">
              <OrgAccountListCard list={listOf(org.orgAccountList)} orgId={orgId} isOwn={isOwn} />
            </ViewWithRoleControl>
          )}
        </>
      )}
    </Page>
  );
}
