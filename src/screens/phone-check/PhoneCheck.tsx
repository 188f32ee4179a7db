import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { alert } from '../../platform/alert';
import { ble } from '../../platform/ble';
import { CodeCamera } from '../../platform/camera';
import { copy, paste } from '../../platform/clipboard';
import { type CodeType, detect, LocalBarcodeRecognizer } from '../../platform/codes';
import { appendText, cacheDir, documentDir, readText, remove, sizeOf } from '../../platform/files';
import { position } from '../../platform/location';
import { ownIp, state } from '../../platform/network';
import { check, request } from '../../platform/permissions';
import { pick, shrink } from '../../platform/pictures';
import * as secure from '../../platform/secure';
import * as storage from '../../platform/storage';
import { openTcp } from '../../platform/tcp';
import { openUdp } from '../../platform/udp';
import { WebFrame, type WebFrameHandle } from '../../platform/webframe';

const codeTypes: CodeType[] = ['ean13', 'ean8', 'qr', 'codabar', 'code39', 'code93', 'code128'];
const readSerialNumber = Uint8Array.from([1, 3, 0x27, 0x10, 0, 8, 0x4f, 0x7d]);
const textOf = (bytes: Uint8Array) => String.fromCharCode(...bytes);

const page = `<body>page<script>
  addEventListener('message', ({ data }) => {
    const text = JSON.stringify({ heard: JSON.parse(data).say });
    if (window.ReactNativeWebView) ReactNativeWebView.postMessage(text); else parent.postMessage(text, '*');
  });
</script></body>`;

/** What each ability does; the text that it gives is shown beside its name. */
const checks: Record<string, () => Promise<unknown>> = {
  storage: async () => {
    await storage.setItem('check', 'plain');
    // Long enough to need several pieces, with letters of several bytes.
    const secret = 'žluťoučký '.repeat(400);
    await secure.setItem('check list', secret);
    const kept = (await secure.getItem('check list')) === secret;
    await secure.removeItem('check list');
    return `${await storage.getItem('check')} ${kept} ${await secure.getItem('check list')}`;
  },
  files: async () => {
    const file = `${documentDir}check.txt`;
    await remove(file);
    await appendText(file, 'one ');
    await appendText(file, 'two');
    return `${await readText(file)} ${await sizeOf(file)}`;
  },
  network: async () => `${(await state()).connected} ${await ownIp()}`,
  clipboard: async () => {
    await copy('copied');
    return paste();
  },
  permissions: async () => `${await check('CAMERA')} ${await request('ACCESS_FINE_LOCATION')}`,
  location: async () => Object.values(await position()).join(' '),
  tcp: () =>
    new Promise((done, failed) => {
      const socket = openTcp('10.10.100.254', 502, {
        open: () => socket.write(readSerialNumber),
        data: (bytes) => {
          done(textOf(bytes.slice(3, 19)));
          socket.close();
        },
        close: (reason) => failed(new Error(reason ?? 'closed')),
      });
    }),
  udp: () =>
    new Promise((done) => {
      const socket = openUdp({
        data: (bytes, from) => {
          done(`${from} ${textOf(bytes)}`);
          socket.close();
        },
      });
      socket.send(new TextEncoder().encode('Query PV Inverter Module Info?'), '255.255.255.255', 5743);
    }),
  bluetooth: () =>
    new Promise((done, failed) => {
      const stop = ble.scan(async ({ id, name }) => {
        (await stop)();
        const line = await ble.connect(id, {
          data: (bytes) => {
            done(`${name} ${textOf(bytes.slice(3, 19))}`);
            void line.close();
          },
          close: () => failed(new Error('closed')),
        });
        await line.write(readSerialNumber);
      });
      stop.catch(failed);
    }),
  picture: async () => {
    const [picture] = await pick({ base64: true });
    if (!picture) return 'none';
    const { width, height } = await shrink(picture, 64);
    const code = await LocalBarcodeRecognizer.decode(picture.base64 ?? '', { codeTypes });
    const other = await LocalBarcodeRecognizer.decode(picture.base64 ?? '', { codeTypes: ['ean13'] });
    return `${width}x${height} ${code}|${other}|${await detect(picture.uri)}`;
  },
  alert: () => new Promise((done) => alert('Title', 'Message', [{ text: 'Yes', onPress: () => done('yes') }])),
};

function Row({ name, run }: { name: string; run(): Promise<unknown> }) {
  const [result, setResult] = useState('');
  const start = () => {
    setResult('…');
    run().then(
      (text) => setResult(String(text)),
      (error) => setResult(`failed: ${error.message}`),
    );
  };
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={name} onPress={start} style={styles.row}>
      <Text style={styles.name}>{name}</Text>
      <Text testID={`${name}-result`}>{result}</Text>
    </Pressable>
  );
}

function Frame() {
  const frame = useRef<WebFrameHandle>(null);
  const [heard, setHeard] = useState('');
  return (
    <View style={styles.frame}>
      <WebFrame
        ref={frame}
        html={page}
        title="check"
        onLoad={() => frame.current?.send({ say: 'hello' })}
        onMessage={(message) => setHeard(JSON.stringify(message))}
      />
      <Text testID="frame-result">{heard}</Text>
    </View>
  );
}

function Camera() {
  const [code, setCode] = useState('');
  return (
    <View style={styles.frame}>
      <CodeCamera codeTypes={codeTypes} onCode={setCode} style={styles.camera} />
      <Text testID="camera-result">{code}</Text>
    </View>
  );
}

/** Tries every ability of the phone: open it on a new phone, or after an update of a native package. */
export default function PhoneCheck(): ReactNode {
  const [more, setMore] = useState(false);
  useEffect(() => () => void remove(`${cacheDir}check.txt`), []);
  return (
    <ScrollView style={styles.page}>
      {Object.entries(checks).map(([name, run]) => (
        <Row key={name} name={name} run={run} />
      ))}
      <Row name="camera and frame" run={async () => setMore(true)} />
      {more && <Frame />}
      {more && <Camera />}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#ffffff' },
  row: { padding: 12, borderBottomWidth: 1, borderColor: '#dddddd' },
  name: { fontWeight: '600' },
  frame: { height: 160 },
  camera: { flex: 1 },
});
