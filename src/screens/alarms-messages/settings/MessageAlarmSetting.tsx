import { MessageApi } from '../../../core/cloud/messageApi';
import { PushColumns, WarnLevelColumns } from '../../../core/options/tables';
import { useIsOwner } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { SelectPanel } from '../../../ui/forms/classic/SelectPanel';
import { ListPicker } from '../../../ui/forms/newui/ListPicker';
import { Card } from '../../../ui/look/Card';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Row, SwitchRow } from '../../../ui/look/Row';
import { codesOf, warnForm } from './pushConfig';
import { ChannelCards, usePushDraft } from './pushPage';

export default function MessageAlarmSetting() {
  const { t } = useI18nFormat();
  const isOwner = useIsOwner();
  const { draft, footer } = usePushDraft(MessageApi.queryMessageSetting, warnForm, MessageApi.editMessageSetting);
  return (
    <Page source={draft} footer={footer}>
      {(form) => (
        <>
          <Card hasRows>
            <SwitchRow
              title={t('message.push.warn')}
              value={!!form.enableSubscribeWarn}
              onChange={(isOn) => draft.change({ enableSubscribeWarn: isOn })}
            />
          </Card>
          {!!form.enableSubscribeWarn && (
            <ChannelCards channels={['emailPush', 'AppPush', 'messageCenterPush']} form={form} onChange={draft.change}>
              {!isOwner && (
                <ChoiceRow
                  title={t('message.push.scope')}
                  options={PushColumns}
                  isSingle
                  value={form.pushScope}
                  onChange={(pushScope) => draft.change({ pushScope })}
                />
              )}
              <ChoiceRow
                title={t('notice.warnLevel')}
                options={WarnLevelColumns}
                value={form.warnLevel}
                onChange={(warnLevel) => draft.change({ warnLevel })}
              />
            </ChannelCards>
          )}
        </>
      )}
    </Page>
  );
}

type ChoiceProps = {
  title: string;
  options: { key: string; header: string }[];
  isSingle?: boolean;
  /** Keys joined by commas; one that the app does not know stays. */
  value: string | null | undefined;
  onChange: (value: string) => void;
};

function ChoiceRow({ title, options, isSingle = false, value, onChange }: ChoiceProps) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const Panel = isNew ? ListPicker : SelectPanel;
  const named = options.map((option) => ({ ...option, header: t(option.header) }));
  const chosen = codesOf(value).map((key) => named.find((option) => option.key === key) ?? { key, header: '' });
  const single = { maxCount: 1, layout: 'single', hideHeader: true, showHeaderBtn: false, hideHeaderConfirmBtn: true };
  return (
    <Panel
      title={isNew ? title : ''}
      options={named}
      value={chosen}
      {...(isSingle ? single : { minCount: 1, maxCount: options.length })}
      onChange={(picked) => onChange(picked.map(({ key }) => key).join(','))}
      trigger={(open) => <Row title={title} value={chosen.flatMap(({ header }) => header || []).join(',')} onPress={open} />}
    />
  );
}
