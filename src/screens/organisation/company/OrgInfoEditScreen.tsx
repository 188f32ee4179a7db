/*
 * Edits the details of one organisation, and can delete it. The draft loads the record, turns it
 * into form values and keeps the record beside them, because saving lays the edits over it.
 * `useCompanyForm` links the draft to the shared rows and locks the form during a save or a
 * removal. Saving ends in `finishChange`, while removal asks first and has its own order of steps.
 */
import { useState } from 'react';
import { userInfo } from '../../../base/records';
import type { ScreenProps } from '../../../base/routes';
import { deleteOrg, editOrgInfo, getOrgDetail, type OrgDetailRecord, type OrgId } from '../../../core/cloud/organisationApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useDraft } from '../../../core/hooks/useDraft';
import { useRights, whenAllowed } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { showToast } from '../../../ui/classic/Toast';
import { FormLegacy } from '../../../ui/forms/classic/FormLegacy';
import { Confirm } from '../../../ui/look/Confirm';
import { Loaded } from '../../../ui/look/Loaded';
import { PageFrame } from '../../../ui/look/PageFrame';
import { emailRow, fixedRow, nameRow, requiredRow } from '../formRows';
import type { OrgFlags } from '../orgRights';
import { finishChange, tellOrgChanged } from '../useOrgChanges';
import { type CompanyValues, createTimeText, editBody, editValues } from './company';
import { useCompanyForm } from './useCompanyForm';

declare module '../../../base/routes' {
  interface RouteParams {
    'org/company/info/edit': { id: OrgId } & Partial<Omit<OrgFlags, 'canEdit'>>;
  }
}

/**
 * `record` is taken out again before the values go to `FormLegacy` or `editBody`; the date of
 * creation is read from it for display.
 */
type Edited = CompanyValues & { record: OrgDetailRecord };

const noStar = { showRequired: false };

export default function OrgInfoEditScreen({ navigation, route }: ScreenProps<'org/company/info/edit'>) {
  const { t } = useI18nFormat();
  // A caller that sends no flags gets the narrowest page: no row for the parent and no delete
  // button.
  const { id, canShowUperOrg = false, canEditUperOrg = false, canRemoveUperOrg = false } = route.params;
  const draft = useDraft<Edited, OrgId>(id, {
    async load() {
      // The id of the route wins over one in the reply. A reply without a name counts as no record
      // and gives undefined, not a set of blank fields.
      const record = { ...(await getOrgDetail(id)), id };
      return record.name ? { ...editValues(record, t('base.unconfigured')), record } : undefined;
    },
    async save({ record, ...values }) {
      await editOrgInfo({ orgId: id, params: editBody(values, record) });
    },
    onSaved: () => finishChange(navigation, 'orgDetail.editOrgSuccess'),
  });
  const [isRemoving, run] = useBusy();
  // Until the record has come the form hook gets no values, so the rights are worked out without
  // an organisation code at first.
  const form = useCompanyForm({ ...draft, values: draft.value ?? {}, isBusy: draft.isSaving || isRemoving });

  // Anything but a plain 'deny' leaves the button possible; `whenAllowed` then has the last word
  // when it is pressed.
  const mayRemove = useRights()('org_now_delete') !== 'deny';
  const [isAsking, setAsking] = useState(false);
  // The question closes before the request starts. If `deleteOrg` is rejected, the toast, the way
  // back and the notice are skipped and the page stays.
  const remove = () => {
    setAsking(false);
    run(async () => {
      await deleteOrg({ orgId: id });
      showToast({ title: t('orgDetail.deleteSuccess'), type: 'success', duration: 3000 });
      // First the way back: the detail below would reload an organisation that is gone.
      if (navigation.isFocused()) navigation.popTo('org/management', { isEdit: true });
      tellOrgChanged();
    });
  };

  // Shared settings are spread first and the page's own after them, since the later key wins. An
  // editable parent row gets this organisation's id as the one to leave out, as it cannot be its
  // own parent.
  const rows = [
    { ...form.companyName, ...noStar },
    { ...form.platform, isShown: form.rights.seesPlatform },
    nameRow('contact', 'orgDetail.contact', 'orgDetail.contactEmpty', 'orgDetail.contactRule', noStar),
    requiredRow('address', 'overView.mapAddress', noStar),
    emailRow('orgDetail.contactEmail', { ...noStar, readOnly: !form.rights.editsEmail }),
    requiredRow('region', 'overView.country', { ...noStar, type: 'region' }),
    fixedRow('orgCode', 'overView.orgCode'),
    requiredRow('orgId', 'higher.level.org', {
      isShown: canShowUperOrg,
      ...(canEditUperOrg ? { type: 'organize', extraParams: { excludedOrgId: id } } : { readOnly: true }),
    }),
    fixedRow('createDate', 'orgDetail.createTime'),
    requiredRow('btn', 'deleteComponyTip.title', {
      type: 'button',
      isRequired: false,
      isShown: mayRemove && canRemoveUperOrg && form.user.userType === 'PLANT',
      buttonStyle: { text: { color: AppTheme.errorTextColor } },
      suffix: null,
      onClick: () => whenAllowed('org_now_delete', () => setAsking(true)),
    }),
  ];
  return (
    <PageFrame>
      <Loaded source={draft}>
        {({ record, ...values }) => (
          <FormLegacy
            {...form.formProps}
            action="org_now_edit"
            options={rows}
            value={{ ...values, createDate: createTimeText(record.createDate, userInfo.dateType) }}
          />
        )}
      </Loaded>
      <Confirm visible={isAsking} kind="delete" title={t('deleteComponyTip.title')} onConfirm={remove} onCancel={() => setAsking(false)}>
        {t('deleteComponyTip.content')}
      </Confirm>
    </PageFrame>
  );
}
