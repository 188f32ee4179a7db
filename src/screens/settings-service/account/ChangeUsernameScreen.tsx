import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { AccountApi } from '../../../core/cloud/accountApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useAppDispatch, useAppSelector } from '../../../core/store';
import { getUserDetail } from '../../../core/store/user';
import { useI18nFormat } from '../../../i18n';
import { TouchInput } from '../../../ui/classic/TouchInput';
import { Busy } from '../../../ui/look/Busy';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { useToast } from '../../../ui/look/useToast';
import { Input } from '../../../ui/newui/Input';
import { shownName } from '../settingsMenu';

export default function ChangeUsernameScreen({ navigation }: ScreenProps<'/setting/mine/username'>) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const dispatch = useAppDispatch();
  const isNew = useLook() === 'new';
  const user = useAppSelector(({ app }) => app.appUserInfo);
  const [name, setName] = useState(() => shownName(user));
  const [isBusy, run] = useBusy();

  const save = () =>
    run(async () => {
      await AccountApi.modifyAccountName({ accountName: name });
      toast(t('setting.editUserNameSuccess'), 'success');
      dispatch(getUserDetail());
      if (navigation.isFocused()) navigation.goBack();
    });

  const field = { value: name, placeholder: t('enter.username.tips'), keyboardType: 'email-address' } as const;
  const errorOf = (text: string | undefined) => (text ? '' : t('enter.username.tips'));
  return (
    <Page hasFields footer={<Button title={t('base.finish')} onPress={() => name && save()} />}>
      {isNew ? (
        <Input {...field} validate={errorOf} onChange={setName} style={styles.input} />
      ) : (
        <Card hasRows>
          <TouchInput {...field} title={t('setting.username')} verify={errorOf} onTextChange={setName} />
        </Card>
      )}
      <Busy visible={isBusy} text={isNew ? t('base.loadingText') : undefined} />
    </Page>
  );
}

const styles = StyleSheet.create({ input: { margin: 16 } });
