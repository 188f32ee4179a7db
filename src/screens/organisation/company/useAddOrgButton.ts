/*
 * Puts a button in the header that opens the creation page for a branch. It stays away while there
 * is no parent yet, or when the parent is at the end level.
 */
import { navigate } from '../../../base/navigationRef';
import type { OrgId } from '../../../core/cloud/organisationApi';
import { useI18nFormat } from '../../../i18n';
import { useHeaderButton } from '../../../navigation/useHeaderButton';
import { brandOf } from './company';

type Parent = { id: OrgId; orgCode?: string | null; platform?: string | null; isEndLevel?: boolean | null };

/** The header's button that creates a branch of `parent`, if that may have one. */
export function useAddOrgButton(parent: Parent | undefined) {
  const { t } = useI18nFormat();
  const brand = brandOf(parent?.platform);
  // A platform that `brandOf` does not find is passed on as an empty choice, not as its raw code.
  const platformCode = { text: brand?.label ?? '', value: brand?.value ?? null };
  useHeaderButton(
    parent &&
      !parent.isEndLevel && {
        icon: 'add-device',
        label: t('newOrg.name'),
        action: 'org_now_add',
        onPress: () => navigate('org/new', { parentOrgCode: parent.orgCode ?? '', parentOrgId: parent.id, platformCode }),
      },
  );
}
