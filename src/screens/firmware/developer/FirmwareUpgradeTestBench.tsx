import { useEffect, useState } from 'react';
import { Button, StyleSheet } from 'react-native';
import { getFileName, safeFileName } from '../../../device/firmware/download';
import { FirmwareFileStore, type UpgradeFileRecord } from '../../../device/firmware/fileStore';
import { readVersionWords } from '../../../device/firmware/localUpgrade';
import { bytesOf } from '../../../device/firmware/localVersions';
import { charsAt } from '../../../device/identity/snLayout';
import { documentDir, download } from '../../../platform/files';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { useLocalUpload } from '../local/useLocalUpload';
import { testValues } from './testValues';

const url = testValues.files[0]?.url ?? '';
const fileName = safeFileName(getFileName(url));
const testRow = {
  fileType: 'ARM',
  mainVersion: 20,
  subVersion: 4,
  deviceType: '01_02_03_51_30',
  fileName,
  filePath: fileName,
  createTime: '2023-09-09',
};

const getAvailableFile = () =>
  download(url, documentDir + fileName).then(
    () => console.log('Test firmware downloaded'),
    (error) => console.log('Test firmware:', error),
  );

/** For developers: the local upgrade, step by step. */
export default function FirmwareUpgradeTestBench() {
  const { upload, percent } = useLocalUpload();
  const [held, setHeld] = useState<UpgradeFileRecord>();
  useEffect(() => void FirmwareFileStore.createTable(), []);

  async function lookUp() {
    const words = await readVersionWords();
    if (!words) return;
    const [main, sub] = [bytesOf(words.main), bytesOf(words.sub)];
    // ARM files name a device type by the character's code.
    const arm = await FirmwareFileStore.getUpgradeFile('ARM', main[0], sub[0], String(charsAt(words.sn, 12).charCodeAt(0)));
    const dsp = held && (await FirmwareFileStore.getUpgradeFile('DSP', main[1], sub[1], charsAt(words.sn, 12, 13)));
    console.log('Upgrade file:', JSON.stringify(dsp ?? arm));
    setHeld(dsp ?? arm ?? held);
  }

  const send = () => held && upload(documentDir + safeFileName(held.path), (isSent) => console.log('Firmware sent:', isSent));
  return (
    <Page contentStyle={styles.page}>
      <Button title="获取升级文件" color="#841584" onPress={getAvailableFile} />
      <Button title="升级设备" color="#CCCCCC" onPress={send} />
      <Button title="创建文件" color="blue" onPress={() => FirmwareFileStore.InsertFile(testRow)} />
      <Button title="获取数据" color="red" onPress={FirmwareFileStore.listFiles} />
      <Button title="获取升级文件地址" color="green" onPress={lookUp} />
      <Text>{percent}</Text>
    </Page>
  );
}

const styles = StyleSheet.create({ page: { gap: 12, padding: 16 } });
