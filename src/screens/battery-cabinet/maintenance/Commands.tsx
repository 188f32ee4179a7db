import { TouchableOpacity } from 'react-native';
import { useMayControl } from '../../../core/session/rights';
import { BATTERY_MAINTENANCE_ACTION_OPTIONS } from '../../../device/settings/deviceOptions';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { useColors } from '../../../ui/look/colors';
import { ControlRow } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import type { SendOptions } from '../../../ui/send/types';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { SendSheet } from '../../strategy/shared/SendSheet';
import { useSheet } from '../../strategy/shared/useSheet';
import type { ChannelProps } from './cards';
import { useWriteGuard } from './useWriteGuard';

type Command = (typeof BATTERY_MAINTENANCE_ACTION_OPTIONS)[number];

/** The commands of one battery's BMS. Each is confirmed first. */
export function Commands({ sn, isShare, hasDoubleBattery, channel }: ChannelProps) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const guard = useWriteGuard(isShare);
  const mayControl = useMayControl();
  const question = useSheet<Command>();
  const sheet = useSheet<SendOptions>();
  const commands = BATTERY_MAINTENANCE_ACTION_OPTIONS.filter(({ key }) => mayControl || key === 'wakeUp');

  const send = ({ title, value }: Command) => {
    const { settingCode, settingAddress, key } = channel;
    const suffix = hasDoubleBattery && { title_suffix_send: `#${key}` };
    const item = { title, value, valueName: '', settingCode, settingAddress, hideValueArea: true, ...suffix };
    question.close();
    sheet.open({ requestSN: sn, batteryNum: hasDoubleBattery ? 2 : 1, settingList: [item] });
  };
  const row = (command: Command, place: number) => {
    const title = t(command.title);
    const line = { title, hasLine: place < commands.length - 1 };
    const press = { accessibilityRole: 'button', accessibilityLabel: title, onPress: () => guard(() => question.open(command)) } as const;
    return command.key.startsWith('clear') ? (
      <ControlRow key={command.key} {...line}>
        <TouchableOpacity {...press} hitSlop={14}>
          <Text color="accent">{t('base.clearTxt')}</Text>
        </TouchableOpacity>
      </ControlRow>
    ) : (
      <TouchableOpacity key={command.key} {...press}>
        <ControlRow {...line}>
          <CustomIcon
            name={command.key === 'wakeUp' ? 'icon_app_Battery-reawaken_24' : 'icon_app_closing_24'}
            size={22}
            color={colors.accent}
          />
        </ControlRow>
      </TouchableOpacity>
    );
  };
  const asked = question.content;
  return (
    <Card hasRows>
      {commands.map(row)}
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
    </Card>
  );
}
