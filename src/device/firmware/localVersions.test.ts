import { localOffer, localVersionText } from './localVersions';

const words = { main: 0x14040000, sub: 0x04030000 };
const file = ([mainVersion = '', subVersion = '']: string[]) => ({ fileName: 'a.bin', firmwareFileSize: '', mainVersion, subVersion });

test('the version text', () => expect(localVersionText(words)).toBe('V20.4.0.0-V4.3.0.0'));

test.each([
  [[], [], undefined],
  [['9', '9'], [], undefined],
  [['20', '4'], ['4', '3'], undefined],
  [['20', '5'], [], 'V20.4.0.0-V5.3.0.0'],
  [['21', '0'], ['5', '1'], 'V21.4.0.0-V0.3.0.0'],
  [['19', '9'], ['5', '1'], 'V20.5.0.0-V4.1.0.0'],
])('held ARM %j and DSP %j offer %s', (arm, dsp, version) => {
  expect(localOffer(words, { ARM: file(arm), DSP: file(dsp) })?.version).toBe(version);
});
