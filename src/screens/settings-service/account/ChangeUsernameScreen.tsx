/*
 * Lets the user edit the account's name and saves it to the server. The field starts with the name
 * shown elsewhere in the settings, and the screen keeps the typed text itself. After a save the
 * user record is fetched again, so that other pages get the new name, and this page closes.
 */
import { useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { AccountApi } from '../../../core/cloud/accountApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useAppDispatch, useAppSelector } from '../../../core/store';
import { getUserDetail } from '../../../core/store/user';
import { useI18nFormat } from '../../../i18n';
import { Busy } from '../../../ui/look/Busy';
import { Form } from '../../../ui/look/Form';
import { useLook } from '../../../ui/look/look';
import { useToast } from '../../../ui/look/useToast';
import { shownName } from '../settingsMenu';

export default function ChangeUsernameScreen({ navigation }: ScreenProps<'/setting/mine/username'>) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const dispatch = useAppDispatch();
  const isNew = useLook() === 'new';
  const user = useAppSelector(({ app }) => app.appUserInfo);
  // The initializer runs on the first render only, so a later update of the user record does not
  // overwrite what is being typed.
  const [name, setName] = useState(() => shownName(user));
  const [isBusy, run] = useBusy();

  const save = ({ name }: { name: string }) =>
    run(async () => {
      // The rest waits for this call: if it is rejected, there is no success toast and the page
      // stays open with the typed name.
      await AccountApi.modifyAccountName({ accountName: name });
      toast(t('setting.editUserNameSuccess'), 'success');
      dispatch(getUserDetail());
      // The user may have left during the request, and going back then would close some other
      // page.
      if (navigation.isFocused()) navigation.goBack();
    });

  return (
    <>
      <Form
        kind="account"
        fields={[
          {
            key: 'name',
            title: 'setting.username',
            placeholder: 'enter.username.tips',
            // Many names are addresses, and want their keyboard.
            type: 'email',
            // An empty name gives the key of the message to show; any other text gives false,
            // which means no error.
            check: (text) => !text && 'enter.username.tips',
          },
        ]}
        values={{ name }}
        onChange={(typed) => setName(typed.name)}
        onSubmit={save}
      />
      <Busy visible={isBusy} text={isNew ? t('base.loadingText') : undefined} />
    </>
  );
}
