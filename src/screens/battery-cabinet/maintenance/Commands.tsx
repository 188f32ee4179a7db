import { useMayControl } from '../../../core/session/rights';
import type { SendOptions } from '../../../device/send/types';
import { BATTERY_MAINTENANCE_ACTION_OPTIONS } from '../../../device/settings/deviceOptions';
import { useI18nFormat } from '../../../i18n';
import { Confirm } from '../../../ui/look/Confirm';
import { useLook } from '../../../ui/look/look';
import { SendSheet } from '../../strategy/shared/SendSheet';
import { useSheet } from '../../strategy/shared/useSheet';
import type { ChannelProps } from './cards';
import { type Command, CommandCard, CommandCardsNew } from './commandLists';
import { useWriteGuard } from './useWriteGuard';

/** The commands of one battery's BMS. Each is confirmed first. */
export function Commands({ sn, isShare, hasDoubleBattery, channel }: ChannelProps) {
  const { t } = useI18nFormat();
  const List = useLook() === 'new' ? CommandCardsNew : CommandCard;
  const guard = useWriteGuard(isShare);
  const mayControl = useMayControl();
  const question = useSheet<Command>();
  const sheet = useSheet<SendOptions>();
  const commands = BATTERY_MAINTENANCE_ACTION_OPTIONS.filter(({ key }) => mayControl || key === 'wakeUp');

  const send = ({ title, value }: Command) => {
    const { settingCode, settingAddress, key } = channel;
    const title_suffix_send = hasDoubleBattery ? (`#${key}` as const) : undefined;
    const item = { title, title_suffix_send, value, valueName: '', settingCode, settingAddress, hideValueArea: true };
    question.close();
    sheet.open({ requestSN: sn, batteryNum: hasDoubleBattery ? 2 : 1, settingList: [item] });
  };
  const asked = question.content;
  return (
    <>
      <List commands={commands} isDimmed={!mayControl} onPress={(command) => guard(() => question.open(command))} />
      <Confirm
        visible={question.isOpen}
        title={t('remind')}
        closesOutside={false}
        onConfirm={() => asked && send(asked)}
        onCancel={question.close}
      >
        {asked && t(`${asked.title}Tip`)}
      </Confirm>
      <SendSheet isOpen={sheet.isOpen} content={sheet.content} onClose={sheet.close} />
    </>
  );
}
