/*
 * Pins down how SOC series are named in legends, tooltips and native views. The cases share one
 * set of devices and look at the edges: unknown roles, missing names, keys without a device, and
 * markup inside a name.
 */
import { formatSocSeriesHtml, getSocLegendPartsByKey, handleSocName, isSocName, socLegendText } from './socNames';

/**
 * One device for each case: no badge, badge with name, badge without name, and a role that is not
 * known. SOC_9 is left out on purpose below, as a key without a device.
 */
const legendProps = {
  SOC_1: { deviceRole: 'DEVICE_ROLE_SINGLE', deviceName: 'Garage' },
  SOC_2: { deviceRole: 'DEVICE_ROLE_P_MASTER', deviceName: 'Cellar <b>left</b>' },
  SOC_3: { deviceRole: 'DEVICE_ROLE_P_FOLLOWER', deviceName: '' },
  SOC_4: { deviceRole: 'OTHER', deviceName: 'Roof' },
};

test('only a text that begins with SOC_ names a SOC series', () => {
  expect(['SOC_', 'SOC', 'soc_1', 7].map(isSocName)).toEqual([true, false, false, false]);
});

test('a lone SOC series is plain SOC; several keep their names', () => {
  expect(handleSocName({ legend: ['pv', 'SOC_1'], legendDesc: ['PV', 'SOC_1'], unit: ['kW', '%'] })).toEqual({
    legend: ['pv', 'SOC'],
    legendDesc: ['PV', 'SOC'],
    unit: ['kW', '%'],
  });
  const two = { legend: ['SOC_1'], legendDesc: ['SOC_1', 'SOC_2'] };
  // `toBe` asks for the very same object: with two SOC names in `legendDesc` the reply is returned
  // uncopied.
  expect(handleSocName(two)).toBe(two);
});

test.each([
  ['SOC_1,%', 'SOC_Garage'],
  ['SOC_2,%', 'SOC_ {socBadgeM|M} Cellar <b>left</b>'],
  ['SOC_3', 'SOC_ {socBadgeS|S}'],
  ['SOC_4,%', 'SOC_4'],
  ['SOC_9,%', 'SOC_9'],
  ['Power,kW', 'Power'],
])('legend of %s', (name, text) => {
  expect(socLegendText(name, legendProps)).toBe(text);
});

test('a tooltip cuts the device name first and escapes it after', () => {
  // The first eight characters are "Cellar <", so the cut splits the tag. Escaping before the cut
  // could instead split an entity such as "&lt;".
  expect(formatSocSeriesHtml('SOC_2', { legendProps })).toMatch(/^SOC_ <span [^<]*>M<\/span>Cellar &lt;\.\.\.$/);
  expect(formatSocSeriesHtml('SOC_2', { legendProps, maxLength: 0 })).toMatch(/Cellar &lt;b&gt;left&lt;\/b&gt;$/);
  expect(formatSocSeriesHtml('<img onerror=x>', { legendProps })).toBe('&lt;img onerror=x&gt;');
});

test('native legends show a badge only for a device with a name and a known role', () => {
  // A series without a usable device gives null, which `?.role` turns into undefined.
  // "constructor" lacks the prefix, so it must not find an inherited member.
  expect(['SOC_1', 'SOC_2', 'SOC_3', 'SOC_4', 'constructor'].map((key) => getSocLegendPartsByKey(key, legendProps)?.role)).toEqual([
    '',
    'M',
    undefined,
    undefined,
    undefined,
  ]);
});
