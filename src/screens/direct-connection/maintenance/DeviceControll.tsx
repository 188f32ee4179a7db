import { useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { hasBreakPoint } from '../../../device/identity/deviceTypes';
import { directConnect } from '../../../device/link/connection';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { LoadingMaskModal } from '../../../ui/classic/LoadingMaskModal';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Switch } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import { DirectSendModal } from '../../../ui/send/DirectSendModal';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { type Command, commands, useDeviceControl } from './useDeviceControl';

/** Starts, stops and restarts the connected inverter. */
export default function DeviceControll() {
  const { t } = useI18nFormat();
  const { resumes, setResumes, read, send, isBusy } = useDeviceControl();
  // The question stays while its dialog fades out.
  const [asked, setAsked] = useState<{ command: Command; isOpen: boolean }>({ command: commands[0], isOpen: false });
  const close = () => setAsked({ ...asked, isOpen: false });
  const confirm = () => {
    close();
    send(asked.command);
  };
  return (
    <PageFrame>
      <RefreshView onRefresh={read}>
        {hasBreakPoint(directConnect.sn) && <BreakPointCard isOn={resumes} onWritten={setResumes} />}
        <Card hasRows>
          {commands.map((command, place) => (
            <TouchableOpacity
              key={command.title}
              accessibilityRole="button"
              accessibilityLabel={t(command.title)}
              onPress={() => setAsked({ command, isOpen: true })}
              style={[styles.row, place > 0 && styles.line]}
            >
              <Text style={styles.title}>{t(command.title)}</Text>
              <ChevronRightGlyph size={16} color="#969696" />
            </TouchableOpacity>
          ))}
        </Card>
      </RefreshView>
      <Confirm visible={asked.isOpen} title={t('base.tip')} about={directConnect.sn} onConfirm={confirm} onCancel={close}>
        {t(asked.command.question)}
      </Confirm>
      {isBusy && <LoadingMaskModal maskStyle={styles.mask} />}
    </PageFrame>
  );
}

/** The switch shows what is wanted while it is asked about and written, and afterwards what the device holds. */
function BreakPointCard({ isOn = false, onWritten }: { isOn?: boolean; onWritten: (isOn: boolean) => void }) {
  const { t } = useI18nFormat();
  const [{ step, wanted }, setChange] = useState<{ step?: 'asking' | 'sending'; wanted: boolean }>({ wanted: false });
  const goTo = (next?: typeof step) => setChange({ step: next, wanted });
  const valueName = wanted ? 'paramsSetting.switchOn' : 'paramsSetting.switchOff';
  return (
    <Card hasRows>
      <View style={styles.row}>
        <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" aria-hidden>
          <Path d="M2 12 H7 M17 12 H22 M7 8 V16 M17 8 V16 M11 9 L14 12 L11 15" stroke={AppTheme.buttonColor} strokeWidth={1.6} />
        </Svg>
        <Text style={styles.title}>{t('device.breakpoint')}</Text>
        <Switch label={t('device.breakpoint')} value={step ? wanted : isOn} onChange={(to) => setChange({ step: 'asking', wanted: to })} />
      </View>
      <Confirm visible={step === 'asking'} title={t('remind')} onConfirm={() => goTo('sending')} onCancel={() => goTo()}>
        {t(wanted ? 'device.breakpoint.confirm' : 'device.breakpoint.confirm.off')}
      </Confirm>
      <DirectSendModal
        visible={step === 'sending'}
        settingList={[{ title: 'device.breakpoint', settingCode: 'breakPoint', type: 'switch', value: Number(wanted), valueName }]}
        close={({ failedKeyList }) => {
          if (failedKeyList.length === 0) onWritten(wanted);
          goTo();
        }}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 10 },
  line: { borderTopWidth: 1, borderTopColor: '#EFEFEF' },
  title: { flex: 1, paddingVertical: 8 },
  mask: { backgroundColor: 'transparent' },
});
