/*
 * Shows an organisation's details as a card of labelled values, with a way to the page that edits
 * them. The record and the flags come from the caller; the card holds no state and requests no
 * data itself. Some rows depend on a flag or on `showsPlatform`, and the copy button needs an
 * organisation code. A platform code that `brandOf` does not find shows the text for unconfigured.
 */
import { StyleSheet } from 'react-native';
import { navigate } from '../../../base/navigationRef';
import { userInfo } from '../../../base/records';
import type { OrgDetailRecord, OrgId } from '../../../core/cloud/organisationApi';
import { useI18nFormat } from '../../../i18n';
import { IconButton } from '../../../ui/classic/IconButton';
import { Card } from '../../../ui/look/Card';
import { Fact } from '../../../ui/look/Fact';
import { CopyButton } from '../../../ui/newui/CopyButton';
import type { OrgFlags } from '../orgRights';
import { TitleRow } from '../TitleRow';
import { brandOf, createTimeText } from './company';

type Props = { orgInfo: OrgDetailRecord & { id: OrgId }; flags: OrgFlags; showsPlatform: boolean };

/**
 * `canEdit` is taken out of the flags here and `edit` sends the rest: the edit route's parameters
 * have no place for it, while the others decide there on the parent row and the delete button.
 */
export function OrgCompanyInfoCard({ orgInfo, flags: { canEdit, ...flags }, showsPlatform }: Props) {
  const { t } = useI18nFormat();
  // Just the id travels with the flags, so the edit page reads the record anew and does not start
  // from this card's copy.
  const edit = () => navigate('org/company/info/edit', { id: orgInfo.id, ...flags });
  return (
    <Card hasRows contentStyle={styles.content}>
      <TitleRow title={t('orgDetail.componyInfo')}>
        {canEdit && <IconButton icon="bianji" label="orgDetail.editInfo" action="org_now_edit" onPress={edit} />}
      </TitleRow>
      <Fact label={t('orgDetail.componyName')} value={orgInfo.name} />
      {showsPlatform && <Fact label={t('register.platform')} value={brandOf(orgInfo.platformCode)?.label ?? t('base.unconfigured')} />}
      <Fact label={t('orgDetail.contact')} value={orgInfo.contact} />
      <Fact label={t('orgDetail.contactEmail')} value={orgInfo.email} />
      <Fact label={t('overView.mapAddress')} value={orgInfo.address} />
      <Fact label={t('orgDetail.area')} value={orgInfo.country} />
      <Fact label={t('overView.orgCode')} value={orgInfo.orgCode}>
        {!!orgInfo.orgCode && <CopyButton value={orgInfo.orgCode} />}
      </Fact>
      {flags.canShowUperOrg && <Fact label={t('higher.level.org')} value={orgInfo.parentOrgName} />}
      <Fact label={t('orgDetail.createTime')} value={createTimeText(orgInfo.createDate, userInfo.dateType)} />
    </Card>
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: 8 } });
