import { CommonActions } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { Button, StyleSheet } from 'react-native';
import { openRoute } from '../../../base/navigationRef';
import type { ScreenProps } from '../../../base/routes';
import { StorageUtils } from '../../../base/storage';
import { useAppSelector } from '../../../core/store';
import { SNParseUtil } from '../../../device/identity/snParse';
import { type NetworkState, state as networkState } from '../../../platform/network';
import { clientId } from '../../../platform/push';
import * as storage from '../../../platform/storage';
import { AppTheme } from '../../../theme';
import { RemindModal } from '../../../ui/classic/RemindModal';
import { Card } from '../../../ui/look/Card';
import { Page } from '../../../ui/look/Page';
import { Row } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import { liveActivityCalls, type PushCall, pushCalls, usePushEvents } from './pushConsole';
import { addListParams, shortcuts } from './shortcuts';
import { testValues } from './testValues';

const masked = (key: string, value: unknown) => (/token|password/i.test(key) && typeof value === 'string' ? '***' : value);
const logStorage = async () => console.log(await StorageUtils.getAll());

function logTestDevice() {
  const { xiang: phases = '', lu: MPPTRoutes = 0, standardPower = '' } = SNParseUtil.parse(testValues.sn);
  console.log({ phases, MPPTRoutes, capacity: Number(standardPower.replace('kW', '000')) });
}

/** For developers: the push client, shortcuts to other pages, and what is stored. */
export default function DevelopPage({ navigation }: ScreenProps<'develop/developPage'>) {
  const app = useAppSelector((state) => state.app);
  const [network, setNetwork] = useState<NetworkState>();
  usePushEvents();

  function openAnnouncement() {
    clientId().then(console.log);
    const list = { name: 'message/list', params: { messageType: 2, announcementId: testValues.announcementId } };
    const routes = [{ name: 'owner', params: { screen: 'owner/settings' } }, { name: 'message/center' }, list];
    navigation.dispatch(CommonActions.reset({ index: 2, routes }));
  }

  return (
    <Page contentStyle={styles.page}>
      <Card title="功能列表" hasRows>
        <Row title="去设备列表" hasLine onPress={() => openRoute('/station/device/addList', addListParams)} />
        <Row title="直连登录" onPress={() => openRoute('directConnection/login_http')} />
      </Card>
      {Object.entries(pushCalls).map(([title, calls], place) => (
        <Calls key={title} title={title} calls={calls}>
          {place === 0 && <Button title="clientId" onPress={openAnnouncement} />}
        </Calls>
      ))}
      <Card>
        <Text color="accent">{AppTheme.buttonColor}</Text>
      </Card>
      <Card hasRows>
        {shortcuts.map(([title, route, params], place) => (
          <Row key={title} title={title} hasLine={place < shortcuts.length - 1} onPress={() => openRoute(route, params)} />
        ))}
      </Card>
      <Card contentStyle={styles.stack}>
        <Text color={network?.connected ? 'success' : 'danger'}>{JSON.stringify(network)}</Text>
        <Button title="获取网络状态" onPress={() => networkState().then(setNetwork, console.log)} />
      </Card>
      <Calls title="LiveActivity" calls={liveActivityCalls} />
      <TimerModal />
      <Card hasRows>
        <Row title="设备数据请求" hasLine onPress={logTestDevice} />
        <Row title="StorageUtils.getAll()" hasLine onPress={logStorage} />
        <Row title="StorageUtils.clearAll()" onPress={() => StorageUtils.clearAll().then(logStorage)} />
      </Card>
      <Card title="By Store:">
        {Object.entries(app).map(([name, value]) => (
          <Text key={name} kind="hint">{`${name}: ${JSON.stringify(masked(name, value), masked)}`}</Text>
        ))}
      </Card>
      <Card hasRows>
        <Row title="Gotonavigaton" hasLine onPress={() => openRoute('systemBoot', { step: 1, isOwner: false })} />
        <Row title="清除新皮肤选项" onPress={() => storage.removeItem('useNewUI')} />
      </Card>
    </Page>
  );
}

const Calls = ({ title, calls, children }: { title: string; calls: PushCall[]; children?: ReactNode }) => (
  <Card title={title} contentStyle={styles.stack}>
    {children}
    {calls.map((call) => (
      <Button key={call.title} title={call.title} onPress={call.run} />
    ))}
  </Card>
);

function TimerModal() {
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    if (seconds === 0) return;
    const timer = setTimeout(() => setSeconds(seconds - 1), 1000);
    return () => clearTimeout(timer);
  }, [seconds]);
  return (
    <Card>
      <Button title="Timer Modal" onPress={() => setSeconds(3)} />
      <RemindModal visible={seconds > 0} title="提示" content={`${seconds || 1}s 后关闭`} onBackdropPress={() => setSeconds(0)} />
    </Card>
  );
}

const styles = StyleSheet.create({ page: { paddingBottom: 32 }, stack: { gap: 8 } });
