/*
 * Shows a row for each ability of the phone; a press runs its check and puts the resulting text,
 * or the failure, beside the name. The checks are plain functions that give a promise, some from
 * the table here and some from `deviceChecks`, so the rows treat them alike. The web frame and the
 * camera are views, not calls, and are mounted only after a press on the last row.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { alert } from '../../platform/alert';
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
import { WebFrame, type WebFrameHandle } from '../../platform/webframe';
import { deviceChecks } from './deviceChecks';

const codeTypes: CodeType[] = ['ean13', 'ean8', 'qr', 'codabar', 'code39', 'code93', 'code128'];

/**
 * Answers what the app sends: `{ say: 'hello' }` comes back as `{ heard: 'hello' }`. Inside a
 * native web view the answer goes through `ReactNativeWebView`, in a browser's frame to `parent`.
 */
const page = `<body>page<script>
  const receive = ({ data }) => {
    const text = JSON.stringify({ heard: JSON.parse(data).say });
    if (window.ReactNativeWebView) ReactNativeWebView.postMessage(text); else parent.postMessage(text, '*');
  };
  window.addEventListener('message', receive);
  document.addEventListener('message', receive); // on Android
</script></body>`;

/** What each ability does; the text that it gives is shown beside its name. */
const checks: Record<string, () => Promise<unknown>> = {
  storage: async () => {
    await storage.setItem('check', 'plain');
    // Long enough to need several pieces, with letters of several bytes.
    const secret = 'žluťoučký '.repeat(400);
    // Ten letters, four of them of two bytes, repeated 400 times: 4000 letters, but 5600 bytes in
    // UTF-8.
    await secure.setItem('check list', secret);
    const kept = (await secure.getItem('check list')) === secret;
    await secure.removeItem('check list');
    // The secret is read again after its removal, so the last word shows what is left of it.
    return `${await storage.getItem('check')} ${kept} ${await secure.getItem('check list')}`;
  },
  files: async () => {
    const file = `${documentDir}check.txt`;
    // Appending would continue a file left by an earlier run; removed first, it ends as `one two`.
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
  ...deviceChecks,
  picture: async () => {
    const [picture] = await pick({ base64: true });
    if (!picture) return 'none';
    const { width, height } = await shrink(picture, 64);
    // The same picture is decoded twice, with all the listed types and with EAN-13 alone, so a
    // code of another type shows whether the choice of types is respected.
    const code = await LocalBarcodeRecognizer.decode(picture.base64 ?? '', { codeTypes });
    const other = await LocalBarcodeRecognizer.decode(picture.base64 ?? '', { codeTypes: ['ean13'] });
    return `${width}x${height} ${code}|${other}|${await detect(picture.uri)}`;
  },
  // Settles only with the press on the button; until then the row shows `…`.
  alert: () => new Promise((done) => alert('Title', 'Message', [{ text: 'Yes', onPress: () => done('yes') }])),
};

function Row({ name, run }: { name: string; run(): Promise<unknown> }) {
  const [result, setResult] = useState('');
  const start = () => {
    setResult('…');
    // A rejected check ends as text in its own row, so the other rows stay usable.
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

/**
 * The greeting waits for `onLoad`, because the page hears nothing before its script has added the
 * listeners. Any text in the result means that messages pass both ways.
 */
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
  // Nothing sets this back, so the frame and the camera stay mounted until the page is left.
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
