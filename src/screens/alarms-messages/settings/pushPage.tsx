import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { showAppPush_ODM } from '../../../base/brandFeatures';
import { hasGoneSilent } from '../../../base/values';
import { useDraft } from '../../../core/hooks/useDraft';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { useLook } from '../../../ui/look/look';
import { SwitchRow } from '../../../ui/look/Row';
import { useToast } from '../../../ui/look/useToast';
import { type Channel, type Channels, withPushTo } from './pushConfig';

/** The draft of a push setting, and the button that saves it and leaves the page. */
export function usePushDraft<Stored extends object, Form extends Channels>(
  load: () => Promise<Stored | null>,
  formOf: (stored: Stored) => Form,
  save: (body: Form) => Promise<unknown>,
) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const navigation = useNavigation();
  const draft = useDraft<Form>(true, {
    async load(_, before) {
      const stored = await load();
      // Who has never set anything has no record.
      return hasGoneSilent(stored, before) ? undefined : formOf(stored ?? ({} as Stored));
    },
    async save(form) {
      await save(withPushTo(form));
    },
    onSaved() {
      toast(t('setting.success'));
      if (navigation.isFocused()) navigation.goBack();
    },
  });
  return { draft, footer: <Button title={t('base.finish')} loading={draft.isSaving} onPress={draft.save} /> };
}

const titles = { emailPush: 'mail.push', AppPush: 'message.push.app', messageCenterPush: 'message.center.push' };

type Props = { channels: Channel[]; form: Channels; onChange: (change: Partial<Channels>) => void; children?: ReactNode };

/** The classic look has one card for `children` and all switches, the new one a card for each. */
export function ChannelCards({ channels, form, onChange, children }: Props) {
  const { t } = useI18nFormat();
  const rows = channels
    .filter((channel) => channel !== 'AppPush' || showAppPush_ODM)
    .map((channel) => (
      <SwitchRow key={channel} title={t(titles[channel])} value={form[channel]} onChange={(isOn) => onChange({ [channel]: isOn })} />
    ));
  if (useLook() === 'classic') {
    return (
      <Card hasRows>
        {children}
        {rows}
      </Card>
    );
  }
  return (
    <>
      {!!children && <Card hasRows>{children}</Card>}
      {rows.map((row) => (
        <Card key={row.key} hasRows>
          {row}
        </Card>
      ))}
    </>
  );
}
