import { useState } from 'react';
import { Button, Pressable, StyleSheet, TextInput, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { FirmwareApi } from '../../../core/cloud/firmwareApi';
import { getFileName } from '../../../device/firmware/download';
import { Card } from '../../../ui/look/Card';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { Spinner } from '../../../ui/shared/progress/Spinner';
import { testValues } from './testValues';
import { useTestDevice } from './useTestDevice';

const placeholders = { url: '请输入升级文件名', count: '请输入重试次数', timeout: '请输入重试延迟毫秒数' };
const numberOf = (typed: string) => (/^\d+$/.test(typed) ? Number(typed) : undefined);

const testCall = () =>
  FirmwareApi.checkUpgradeNew({ sn: testValues.sn, firmwareVersion: 67174402, internalFirmwareVersion: 167969024 }).then(
    console.log,
    console.log,
  );

/** For developers: the forced upgrade with any device and any file. */
export default function BleUpgradeTest({ navigation }: ScreenProps<'develop/bleUpgradeTest'>) {
  const { obstacle, turnOn, found, isScanning, setScanning, isConnecting, device, info, connect, disconnect } = useTestDevice();
  const [chosen, choose] = useState(testValues.files.at(0));
  const [typed, setTyped] = useState({ url: '', count: '', timeout: '' });

  function upgrade() {
    const fileUrl = typed.url || (chosen?.url ?? '');
    const { sn, firmwareVersion = 0, internalFirmwareVersion = 0 } = info ?? {};
    navigation.navigate('/directConnection/bleForceUpgrade', {
      fileUrl,
      fileName: getFileName(fileUrl),
      deviceInfo: { sn, firmwareVersion, internalFirmwareVersion, ...device },
      from: 'test',
      reSend: { count: numberOf(typed.count), timeout: numberOf(typed.timeout) },
    });
  }

  const again = isConnecting ? '连接中...' : '已连接,点击重新连接';
  return (
    <Page hasFields footer={<Button title="升级固件" onPress={upgrade} />}>
      <Card title="固件升级测试" contentStyle={styles.stack}>
        {obstacle && <Text color="danger">{obstacle}</Text>}
        {obstacle && <Button title="开启蓝牙/权限" onPress={turnOn} />}
        <Button title="测试接口" onPress={testCall} />
        <Button
          title={isScanning ? '停止扫描' : '开始扫描设备'}
          disabled={isConnecting || !!obstacle}
          onPress={() => setScanning(!isScanning)}
        />
        {isScanning && (
          <View style={styles.row}>
            <Spinner size={16} />
            <Text>正在扫描蓝牙设备...</Text>
          </View>
        )}
      </Card>
      <Card title="发现的设备" contentStyle={styles.stack}>
        {found.length === 0 && <Text kind="hint">未发现设备，请点击"开始扫描设备"</Text>}
        {found.map((one) => (
          <View key={one.id} style={styles.row}>
            <Text style={styles.grow}>{`${one.name}\n${one.id}\n设备类型: ${one.deviceType ?? '未知'}`}</Text>
            <Button title={one.id === device?.id ? again : '连接'} onPress={() => connect(one)} />
          </View>
        ))}
      </Card>
      {device && (
        <Card title="已连接设备" contentStyle={styles.stack}>
          <Text>{`设备名称: ${device.name}\n设备ID: ${device.id}`}</Text>
          {info && <Text>{`SN: ${info.sn}\n当前版本: ${info.firmwareVersion}\n内部版本: ${info.internalFirmwareVersion}`}</Text>}
          <Button title={isConnecting ? '连接中' : '断开连接'} disabled={isConnecting} onPress={disconnect} />
        </Card>
      )}
      <Card title={`升级文件: ${typed.url ? getFileName(typed.url) : (chosen?.name.split('.')[0] ?? '')}`} contentStyle={styles.stack}>
        {testValues.files.map((file) => (
          <Pressable key={file.name} accessibilityRole="radio" aria-checked={file === chosen} onPress={() => choose(file)}>
            <Text>{`${file === chosen ? '☑' : '☐'} ${file.name}`}</Text>
          </Pressable>
        ))}
        {(['url', 'count', 'timeout'] as const).map((name) => (
          <TextInput
            key={name}
            autoCapitalize="none"
            placeholder={placeholders[name]}
            placeholderTextColor="#999"
            value={typed[name]}
            onChangeText={(text) => setTyped({ ...typed, [name]: text.trim() })}
            style={styles.input}
          />
        ))}
      </Card>
    </Page>
  );
}

const styles = StyleSheet.create({
  stack: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1 },
  input: { height: 40, paddingHorizontal: 8, borderWidth: 1, borderColor: '#ccc', borderRadius: 4 },
});
