/*
 * Lists an organisation's internal accounts, each with the actions that the user's rights allow.
 * Adding and editing open the account screen at once, whereas a reset or a deletion is first
 * stored in `asked`, which opens the matching dialog. Both dialogs share `confirm`, which sends
 * the request that `asked` describes. The list comes in through props, so after a deletion the
 * card reports the change and does not remove the entry itself.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigate } from '../../../base/navigationRef';
import { deleteOrgAccount, type OrgAccountEntry, type OrgId, resetOrgAccountPwd } from '../../../core/cloud/organisationApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { getColorWithOpacity } from '../../../theme/style';
import { IconButton } from '../../../ui/classic/IconButton';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { type AccountAction, accountActions } from '../orgRights';
import { TitleRow } from '../TitleRow';
import { tellOrgChanged } from '../useOrgChanges';
import { useRoles } from './useRoles';

/**
 * One permission covers the button for adding and the buttons in the rows.
 */
const PERMISSION = 'org_now_inneraccount_edit';

const buttons = {
  edit: { icon: 'icon_app_button_edit', label: 'account.edit' },
  reset: { icon: 'icon_app_button_resetpassword', label: 'org.resetPwd' },
  delete: { icon: 'icon_app_button_delete', label: 'org.deleteAccount' },
};

export function OrgAccountListCard({ list, orgId, isOwn }: { list: OrgAccountEntry[]; orgId: OrgId; isOwn: boolean }) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const user = useAppSelector(({ app }) => app.appUserInfo);
  const accountTypes = useRoles();
  // Keeps the action together with its entry, so at most one dialog is visible and `confirm` knows
  // which account is meant.
  const [asked, setAsked] = useState<{ action: AccountAction; entry: OrgAccountEntry }>();
  const [isBusy, run] = useBusy();

  const act = (action: AccountAction, entry: OrgAccountEntry) => {
    if (action !== 'edit') return setAsked({ action, entry });
    // The id makes the account screen edit; the button in the title leaves it out and so gets an
    // empty form.
    navigate('account/new', { orgId, accountTypes, accountId: entry.id });
  };
  const confirm = () =>
    run(async () => {
      if (asked?.action === 'reset') {
        // A reset names the account by its email, a deletion by the ids of organisation and
        // account.
        await resetOrgAccountPwd(asked.entry.email ?? '');
        toast(t('base.resetSuccess'), 'success');
      } else if (asked) {
        await deleteOrgAccount({ orgId, accountId: asked.entry.id ?? '' });
        toast(t('orgDetail.deleteSuccess'), 'success');
        tellOrgChanged();
      }
      // Reached only after the request has succeeded. When it fails, the rejected promise skips
      // this line and `asked` stays set, so the dialog remains open for another try.
      setAsked(undefined);
    });
  // Spread into both dialogs. They are disabled while a request runs, which keeps a second tap
  // from sending it again.
  const dialog = { title: t('base.tip'), disabled: isBusy, onConfirm: confirm, onCancel: () => setAsked(undefined) };

  // An entry without an id takes its position as key. The actions are worked out for each entry,
  // so neighbouring rows may show different buttons.
  return (
    <Card hasRows>
      <TitleRow title={t('orgDetail.internalAccounts')}>
        <IconButton
          icon="icon_app_plus_18"
          label="account.new"
          action={PERMISSION}
          onPress={() => navigate('account/new', { orgId, accountTypes })}
        />
      </TitleRow>
      {list.map((entry, index) => (
        <View key={entry.id ?? index} role="listitem" style={styles.row}>
          <View style={styles.texts}>
            <Text numberOfLines={1}>{entry.name}</Text>
            <Text kind="hint" numberOfLines={1}>
              {entry.email}
            </Text>
            {!!entry.userRoleDesc && (
              <Text kind="hint" color="accent" style={styles.badge}>
                {entry.userRoleDesc}
              </Text>
            )}
          </View>
          {accountActions(user, entry, isOwn).map((action) => (
            <IconButton key={action} {...buttons[action]} action={PERMISSION} onPress={() => act(action, entry)} />
          ))}
        </View>
      ))}
      <Confirm visible={asked?.action === 'reset'} {...dialog}>
        {t('org.resetPwdTip')}
      </Confirm>
      <Confirm visible={asked?.action === 'delete'} kind="delete" {...dialog}>
        {t('deleteComponyTip.deleteTip')}
      </Confirm>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 12,
    marginRight: -10,
    borderTopWidth: 1,
    borderColor: AppTheme.lineColor,
  },
  texts: { flex: 1, gap: 2 },
  badge: {
    alignSelf: 'flex-start',
    paddingHorizontal: 8,
    borderRadius: 4,
    backgroundColor: getColorWithOpacity(AppTheme.buttonColor, 0.1),
  },
});
