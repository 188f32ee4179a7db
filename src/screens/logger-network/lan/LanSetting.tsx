/*
 * Edits the DHCP switch and the addresses of one device and writes them back. The values read from
 * the device and the user's edits are kept apart and merged into `form` on each render; checks,
 * messages and the items to write all work on that merged form. Confirming leads either to
 * DirectSendModal or to `writeLan`, depending on the target and on how it was reached.
 */
import { useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { isValidIP } from '../../../device/identity/validators';
import { read } from '../../../device/link/protocol';
import type { SendItem } from '../../../device/send/types';
import { useI18nFormat } from '../../../i18n';
import { cannotBeEmpty } from '../../../ui/forms/rules/fieldRules';
import { Card } from '../../../ui/look/Card';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { SwitchRow } from '../../../ui/look/Row';
import { DirectSendModal } from '../../../ui/send/DirectSendModal';
import { FormFooter, TextField } from '../parts';
import { readLogger } from '../shared/loggerLink';
import { useLoggerRead } from '../shared/useLoggerRead';
import { Waiting } from '../shared/Waiting';
import { useNetworkWrite } from '../useNetworkWrite';
import { ADDRESS_ROWS, editedForm, isComplete, type LanForm, lanFields, lanForm, lanItems } from './lanForm';

/** The wired network of a logger or, on site, of an inverter. */
export default function LanSetting({ navigation, route }: ScreenProps<'/station/device/captureRodsLanSetting'>) {
  const params = route.params ?? {};
  const { t, i18n } = useI18nFormat();
  const isNew = useLook() === 'new';
  // Starts every field name, as in 'InverterIP' or 'CaptureRodsIP'. A missing `lanTarget` means
  // the logger.
  const prefix = params.lanTarget === 'inverter' ? 'Inverter' : 'CaptureRods';
  // An inverter may also be reached over its own Wi-Fi.
  const held = useLoggerRead(() => (prefix === 'Inverter' ? read(lanFields(prefix)) : readLogger(params.device, lanFields(prefix))));
  const { isWriting, writeLan } = useNetworkWrite(params);
  // Holds just the fields the user changed. Values that arrive later from the device still show in
  // the others, and `editedForm` can tell a typed gateway from a held one.
  const [edits, setEdits] = useState<Partial<LanForm>>({});
  const [isSubmitted, setSubmitted] = useState(false);
  const [sent, setSent] = useState<SendItem[]>([]);
  const form = editedForm(lanForm(prefix, held.values), edits, !isNew);
  const edit = (change: Partial<LanForm>) => setEdits((before) => ({ ...before, ...change }));

  const messageOf = ({ key, title }: (typeof ADDRESS_ROWS)[number]) => {
    // With DHCP the addresses are neither checked nor written, so they need no message.
    if (form.isDhcp || isValidIP(form[key])) return undefined;
    // The new look tells an empty field from a malformed one. In the classic look both get the
    // message for a malformed address.
    if (isNew && !form[key]) return cannotBeEmpty(t(title), i18n.language, t('base.cannotEmpty'));
    if (key === 'IP') return t('directConnection.WiFiSetting.IPaddressIllegality');
    return cannotBeEmpty(t(title), i18n.language, t('directConnection.WiFiSetting.illegality'));
  };
  const submit = () => {
    setSubmitted(true);
    // `isComplete` applies the same test as `messageOf`, so a refused form has a message to show,
    // and `setSubmitted` reveals it on untouched fields too.
    if (!isComplete(form)) return;
    const items = lanItems(prefix, form);
    // Filling `sent` is what opens the modal. The other way takes a plain map from setting code to
    // value.
    if (prefix === 'Inverter' && params.isFromDirect) setSent(items);
    else writeLan(Object.fromEntries(items.map(({ settingCode, value }) => [settingCode, value])));
  };

  return (
    <>
      <Page hasFields footer={<FormFooter params={params} isWriting={isWriting} onSubmit={submit} />}>
        <Card>
          <SwitchRow hasLine title={t('DHCP')} value={form.isDhcp} onChange={(isDhcp) => edit({ isDhcp })} />
          {ADDRESS_ROWS.map((row) => (
            <TextField
              key={row.key}
              title={row.title}
              value={form[row.key]}
              disabled={form.isDhcp}
              onChange={(text) => edit({ [row.key]: text })}
              message={messageOf(row)}
              isSubmitted={isSubmitted}
            />
          ))}
        </Card>
      </Page>
      <Waiting visible={held.isReading} />
      <DirectSendModal
        visible={sent.length > 0}
        settingList={sent}
        close={({ failedKeyList }) => {
          // Emptying the list hides the modal. The page is left when no setting failed; otherwise
          // it stays with the edits in place for another try.
          setSent([]);
          if (failedKeyList.length === 0) navigation.goBack();
        }}
      />
    </>
  );
}
