import { MessageApi } from '../../../core/cloud/messageApi';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { Page } from '../../../ui/look/Page';
import { SwitchRow } from '../../../ui/look/Row';
import { noticeForm } from './pushConfig';
import { ChannelCards, usePushDraft } from './pushPage';

export default function MessageNoticeSetting() {
  const { t } = useI18nFormat();
  const { draft, footer } = usePushDraft(MessageApi.queryNoticeSetting, noticeForm, MessageApi.editNoticeSetting);
  return (
    <Page source={draft} footer={footer}>
      {(form) => (
        <>
          <Card hasRows>
            <SwitchRow
              title={t('message.push.notice')}
              value={form.enableSystemMessage}
              onChange={(isOn) => draft.change({ enableSystemMessage: isOn })}
            />
          </Card>
          {form.enableSystemMessage && <ChannelCards channels={['AppPush', 'messageCenterPush']} form={form} onChange={draft.change} />}
        </>
      )}
    </Page>
  );
}
