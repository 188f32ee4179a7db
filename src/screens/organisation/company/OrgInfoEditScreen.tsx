import { useState } from 'react';
import { userInfo } from '../../../base/records';
import type { ScreenProps } from '../../../base/routes';
import { changedFields } from '../../../base/values';
import { deleteOrg, editOrgInfo, getOrgDetail, type OrgDetailRecord, type OrgId } from '../../../core/cloud/organisationApi';
import { useRights, whenAllowed } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { showToast } from '../../../ui/classic/Toast';
import { FormLegacy } from '../../../ui/forms/classic/FormLegacy';
import { Confirm } from '../../../ui/look/Confirm';
import { emailRow, fixedRow, nameRow, requiredRow } from '../formRows';
import type { OrgFlags } from '../orgRights';
import { tellOrgChanged } from '../useOrgChanges';
import { createTimeText, editBody, editValues } from './company';
import { useCompanyForm } from './useCompanyForm';

declare module '../../../base/routes' {
  interface RouteParams {
    'org/company/info/edit': OrgDetailRecord & { id: OrgId } & Partial<Omit<OrgFlags, 'canEdit'>>;
  }
}

const noStar = { showRequired: false };

export default function OrgInfoEditScreen({ navigation, route }: ScreenProps<'org/company/info/edit'>) {
  const { t } = useI18nFormat();
  const { canShowUperOrg = false, canEditUperOrg = false, canRemoveUperOrg = false, ...record } = route.params;
  const valuesIn = (one: OrgDetailRecord) => editValues(one, t('base.unconfigured'));
  const form = useCompanyForm(
    () => valuesIn(record),
    async (values) => {
      // The page may have been open for long: what others have changed meanwhile, such as the parent organisation, stays.
      const now = { ...(await getOrgDetail(record.id)), id: record.id };
      const params = editBody({ ...valuesIn(now), ...changedFields(values, valuesIn(record)) }, now);
      await editOrgInfo({ orgId: record.id, params });
    },
    'orgDetail.editOrgSuccess',
  );

  const mayRemove = useRights()('org_now_delete') !== 'deny';
  const [isAsking, setAsking] = useState(false);
  const remove = () => {
    setAsking(false);
    form.run(async () => {
      await deleteOrg({ orgId: record.id });
      showToast({ title: t('orgDetail.deleteSuccess'), type: 'success', duration: 3000 });
      // First the way back: the detail below would reload an organisation that is gone.
      if (navigation.isFocused()) navigation.popTo('org/management', { isEdit: true });
      tellOrgChanged();
    });
  };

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
      ...(canEditUperOrg ? { type: 'organize', extraParams: { excludedOrgId: record.id } } : { readOnly: true }),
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
    <>
      <FormLegacy
        {...form.formProps}
        action="org_now_edit"
        options={rows}
        value={{ ...form.values, createDate: createTimeText(record.createDate, userInfo.dateType) }}
      />
      <Confirm visible={isAsking} kind="delete" title={t('deleteComponyTip.title')} onConfirm={remove} onCancel={() => setAsking(false)}>
        {t('deleteComponyTip.content')}
      </Confirm>
    </>
  );
}
