/*
 * Collects the details of a new branch and sends them, then ends in `finishChange`. The parent and
 * the platform arrive as route parameters, the new code is fetched, and the user's input gathers
 * in `values`. `useCompanyForm` supplies the shared rows and the handlers; on confirmation the
 * form's values go through `createBody` to `newOrg`.
 */
import { useEffect, useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { getOrgCode, newOrg, type OrgId } from '../../../core/cloud/organisationApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { IconButton } from '../../../ui/classic/IconButton';
import { FormLegacy } from '../../../ui/forms/classic/FormLegacy';
import { emailRow, fixedRow, requiredRow } from '../formRows';
import { clearOrgChanged, finishChange } from '../useOrgChanges';
import { type CompanyValues, createBody, type Picked } from './company';
import { useCompanyForm } from './useCompanyForm';

declare module '../../../base/routes' {
  interface RouteParams {
    'org/new': { parentOrgCode: string; parentOrgId: OrgId; platformCode: Picked };
  }
}

export default function OrgCreateScreen({ route, navigation }: ScreenProps<'org/new'>) {
  const { parentOrgCode, parentOrgId, platformCode } = route.params;
  useEffect(clearOrgChanged, []);
  // After a lost answer the branch may be there: with its code the second try makes no other one.
  const code = useAnswer(true, { load: async () => (await getOrgCode()) || null, isHeld: () => true });
  // A branch inherits the platform, also where the field is hidden.
  const [values, setValues] = useState<CompanyValues>({ platformCode });
  const [isBusy, run] = useBusy();
  const form = useCompanyForm({
    values,
    isBusy,
    // Merges into the newest state, not the one of the last render, so two changes in quick
    // succession both stay.
    change: (fields) => setValues((now) => ({ ...now, ...fields })),
    save: (all) =>
      run(async () => {
        // A rejected request skips `finishChange`, so the page stays with what was typed.
        await newOrg({ orgId: parentOrgId, params: createBody(all, parentOrgCode) });
        finishChange(navigation, 'orgDetail.addOrgSuccess');
      }),
  });

  const rows = [
    fixedRow('parentOrgCode', 'newOrg.parentOrgCode', { isRequired: true }),
    form.companyName,
    { ...form.platform, isShown: form.rights.seesPlatformOfNew },
    requiredRow('contact', 'newOrg.contactName'),
    emailRow('login.email'),
    requiredRow('address', 'overView.detailAddress'),
    requiredRow('region', 'overView.country', { type: 'region' }),
    fixedRow('orgCode', 'overView.orgCode', {
      isRequired: true,
      suffix: <IconButton icon="pc_reprovision" label="org.newCode" onPress={code.refresh} />,
    }),
  ];
  // The two codes are laid over `values` last: a refreshed code then shows at once and, through
  // the confirmed form, is the one that `createBody` sends.
  return <FormLegacy {...form.formProps} options={rows} value={{ ...values, parentOrgCode, orgCode: code.value }} />;
}
