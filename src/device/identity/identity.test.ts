/*
 * Checks what a serial number reveals about its device, how device lists are arranged, and which
 * typed texts the validators accept. Many serials are assembled by one helper from named parts, so
 * a case states just the characters that matter to it, while the defaults give a three-phase 10 kW
 * storage inverter of brand code A0. The cases compare return values of plain functions. The one
 * state they share is the edition flag, which a wrapper switches on around a callback and off
 * afterwards.
 */
import * as brandFeatures from '../../base/brandFeatures';
import { getBessSN, processDeviceTree, shouldShowWifiQuickAccess, sortByFieldOrder } from './deviceTree';
import { getDeviceTypeBySn, getScanSnType, isCaptureRodsNon4G, isGen2AC, isSameType, isSecondDevice, isU7PKLogger } from './deviceTypes';
import { DeviceSNTypeUtil, getElement } from './modelTable';
import { SNParseUtil } from './snParse';
import * as check from './validators';
import { WEXMOR_PREFIX } from './wexmorSn';

// Spreading the real module into a plain object makes its exports writable. With __esModule set,
// the namespace import here is that same object, so a change of isWexMor reaches the modules under
// test, provided they read the flag at call time.
jest.mock('../../base/brandFeatures', () => ({ __esModule: true, ...jest.requireActual('../../base/brandFeatures') }));

/**
 * The callback must be synchronous: the flag is reset as soon as it returns, so anything after an
 * await would run in the ordinary edition.
 */
function inWexmorEdition(run: () => void) {
  const edition = brandFeatures as { isWexMor: boolean };
  edition.isWexMor = true;
  try {
    run();
  } finally {
    // Runs even when an expectation throws, so one failing case cannot switch the edition for the
    // cases after it.
    edition.isWexMor = false;
  }
}

/** A serial number by the characters that mean something. */
const serial = ({ brand = 'A0', kind = '1', variant = '0', series = '30', power = '3' }) =>
  `${brand[0]}1${kind}2407${variant}001${series}${brand[1]}${power}7`;

const { parse } = SNParseUtil;

describe('serial numbers', () => {
  // Phases and routes come from the first and third character of the Chinese model type. Series 32
  // gives 三 and 四, so 3 and 4; series 16 writes its routes as the digit 4, and series 21 uses 十
  // for 10.
  it.each([
    ['A112407001232037', 1, 3, 4],
    ['X9-A112407001232037-77', 1, 3, 4],
    ['A102407001216047', 0, 3, 4],
    ['A102407001221007', 0, 3, 10],
  ])('%s tells product type, phases and routes', (sn, productType, xiang, lu) => {
    expect(parse(sn)).toMatchObject({ productType, xiang, lu, brand: 'Corvane' });
  });

  it('says what it does not know', () => {
    const unknown = 'SN ERROR！';
    const fields = { brand: unknown, subBrand: unknown, parentBrand: unknown, type: unknown, standardPower: '--', xiang: 0, lu: 0 };
    // Series 45 has no row under any brand, so the error text also stands in for the type. Its
    // characters are no counting words, hence zero phases and routes.
    expect(parse('A112407001245007')).toMatchObject(fields);
    // Series 31 with power code 3 is a known model named N/A: phases and routes are still read
    // from its type, but no power can be taken from the name.
    expect(parse('A112407001231037')).toMatchObject({ subBrand: 'N/A', standardPower: '--', xiang: 1, lu: 2 });
    expect([parse(''), parse(null), parse('A1')]).toEqual([{}, {}, {}]);
  });

  it('takes the power from the model, or from the own model of the same kind', () => {
    expect(parse(serial({ power: '3' })).standardPower).toBe('10.00kW');
    // No row has brand code X9, so the first row of series 30 and power code 3 steps in. It hides
    // the brand and shown name but still supplies the 10 kW.
    expect(parse(serial({ brand: 'X9' }))).toMatchObject({ brand: '--', subBrand: '--', standardPower: '10.00kW' });
    // For brand code 9D the reported name is blanked after the lookup, while the power is still
    // read from the table's name, here SM-8kW.
    expect(parse(serial({ brand: '9D', kind: '0', series: '12', power: '3' }))).toMatchObject({
      parentBrand: '--',
      standardPower: '8.00kW',
    });
  });

  it('tells loggers, meters, cabinets and chargers', () => {
    expect(parse(serial({ kind: 'L', variant: '1', series: '01', power: 'B' }))).toEqual({ productType: 5, parentBrand: 'J7PC-RUDEV' });
    expect(parse(serial({ kind: 'M', variant: '1', series: '31' }))).toEqual({ productType: 3, parentBrand: 'TBQ-5A(3P)' });
    const cabinet = serial({ kind: 'B', series: '21' });
    expect(parse(cabinet)).toEqual({ productType: 8, parentBrand: 'Y4NK' });
    // The size letter is character 15 of the second number, and L selects the S257K model. Both
    // fields end in a NUL character, which must not disturb that position.
    expect(parse(cabinet, getBessSN({ BatteryCabinetY4NKSN: `${cabinet}\0`, BatteryCabinetBESS: 'L\0' })).parentBrand).toBe('Y4NK-S257K-C');
    expect(parse(serial({ kind: 'A' }))).toEqual({ productType: 4 });
  });

  it('reads the numbers of the Wexmor edition there, and only there', () => {
    const sn = `${WEXMOR_PREFIX.storage125K}2541ABCD`;
    inWexmorEdition(() => {
      expect(parse(sn)).toMatchObject({ productType: 1, subBrand: 'PWF-125K', standardPower: '125.00kW', lu: 6 });
      expect([getDeviceTypeBySn(sn), getScanSnType(sn), check.isValidSN(sn)]).toEqual(['STORAGE_INVERTER', 'SECOND_INVERTER', true]);
      expect([getDeviceTypeBySn(serial({})), getScanSnType(serial({})), check.isValidSN(serial({}))]).toEqual(['', undefined, false]);
      expect(isSecondDevice(serial({ brand: 'Z1' }))).toBe(false);
      // The running number tells neither series nor power.
      expect([isU7PKLogger(`${WEXMOR_PREFIX.storage50K}25732012`), isCaptureRodsNon4G(`${WEXMOR_PREFIX.dataLogger}25732012`)]).toEqual([
        ...[false, true],
      ]);
    });
    // The flag is off again, so parse no longer looks the prefix up among the edition's devices.
    expect(parse(sn).brand).not.toBe('Wexmor');
  });
});

it('names each model once, with the same kind for every brand', () => {
  expect(DeviceSNTypeUtil).toHaveLength(518);
  // The lookup map is keyed by these four values, so a duplicate would silently replace the
  // earlier row.
  expect(new Set(DeviceSNTypeUtil.map(({ bitVals }) => bitVals.join())).size).toBe(518);
  // No partner's brand code starts with A, so this one character picks out the maker's own rows.
  const own = DeviceSNTypeUtil.filter(({ bitVals }) => bitVals[2] === 'A');
  expect(own).toHaveLength(120);
  // Phases and routes are read from the type, so a brand's row must agree with the own model of
  // the same series and power code.
  const different = DeviceSNTypeUtil.filter(({ type, bitVals: [series, power] }) => getElement(series, power, 'A', '0').type !== type);
  expect(different).toEqual([]);
  const withoutPower = own.filter(({ subBrand }) => !/^\w+-[\d.]+K/.test(subBrand)).map(({ subBrand }) => subBrand);
  expect(withoutPower).toEqual(['--', '--', 'N/A']);
  // The order of the table matters: for series 12 and power code 5 a partner's row precedes the
  // own one, so an unknown brand gets the TV name.
  expect(getElement('12', '5', 'X', 'X').parentBrand).toMatch(/^TV-/);
});

// The two loggers of variant 1 and series 11 differ in brand alone: a first character 5 makes a
// collector whatever the variant, whereas 2 leaves the pair 1 and 1, which stands for no kind.
it.each([
  [{ kind: '0', series: '01' }, 'GRID_INVERTER', 'INVERTER'],
  [{ series: '44' }, 'STORAGE_INVERTER', 'SECOND_INVERTER'],
  [{ series: '20' }, 'STORAGE_INVERTER', 'CAPTURE_RODS'],
  [{ kind: '0', series: '05', brand: '10' }, 'GRID_INVERTER', 'GHJ_Device'],
  [{ kind: 'L', brand: '20', variant: '1', series: '11' }, '', undefined],
  [{ kind: 'L', brand: '50', variant: '1', series: '11' }, 'SMART_DEVICE_COLLECTOR', 'SMART_DEVICE_COLLECTOR'],
  [{ kind: 'M', series: '30' }, 'SMART_DEVICE_RMM', undefined],
  [{ kind: 'B', series: '21', power: '3' }, 'BATTERY', 'Y4NK'],
  [{ kind: 'B', series: '21', power: '1' }, '', undefined],
])('%j is a %s and scans as %s', (parts, type, scanned) => {
  expect([getDeviceTypeBySn(serial(parts)), getScanSnType(serial(parts))]).toEqual([type, scanned]);
});

it('tells generations and wanted types', () => {
  expect([isGen2AC(serial({ series: '42', power: 'E' })), isGen2AC(serial({ series: '42', power: 'F' }))]).toEqual([true, false]);
  // The brand code is split over characters 1 and 14, so Z1 and 1Z are different brands.
  expect([isSecondDevice(serial({ brand: 'Z1' })), isSecondDevice(serial({ brand: '1Z' }))]).toEqual([true, false]);
  // The order of the arguments matters: this pair matches one way round and not the other.
  expect(isSameType('CAPTURE_RODS', 'SMART_DEVICE_COLLECTOR')).toBe(true);
  expect(isSameType('SMART_DEVICE_COLLECTOR', 'CAPTURE_RODS')).toBe(false);
  expect([isSameType('', ''), isSameType('', 'INVERTER')]).toEqual([true, false]);
});

describe('device lists', () => {
  // Its dieselMasterSn equals the serial number of the inverter below, which ties the two
  // together.
  const generator = { deviceListType: 'DIESEL_GENERATOR', deviceData: { sn: 'G', dieselMasterSn: 'I' } };
  const logger = { sn: 'L', deviceSn: 'L' };
  const inverter = {
    deviceData: { sn: 'I', communicationDeviceInfo: logger },
    communicationDeviceInfo: logger,
    connectedDevices: [generator],
  };

  it('shows a logger with its devices, and misses the one that is not there', () => {
    const { content, flag } = processDeviceTree([inverter]);
    expect(flag).toBe(true);
    expect(content[0].children).toEqual([
      logger,
      expect.objectContaining({ sn: 'G', dataLoggerFlag: 'I', deviceType: 'DIESEL_GENERATOR' }),
    ]);
    expect(processDeviceTree([generator]).flag).toBe(false);
    expect(processDeviceTree([{ ...generator, deviceData: { ...generator.deviceData, status: 'OFFLINE' } }]).flag).toBe(true);
    expect(processDeviceTree([inverter], 'STORAGE_INVERTER')).toMatchObject({ flag: false, content: [{ children: [] }] });
  });

  it('offers the network set-up for an offline inverter behind a plain logger only', () => {
    const card = {
      deviceType: 'GRID_INVERTER',
      status: 'OFFLINE',
      collectorSn: serial({ kind: 'L', variant: '1', series: '01', power: 'A' }),
    };
    expect(shouldShowWifiQuickAccess(card)).toBe(true);
    // Each entry overrides one field of a card that qualifies, which proves that each condition
    // alone is enough to hide the set-up.
    const others = [{ isShare: true }, { roleType: 'DEMO' }, { status: 'NORMAL' }, { collectorSn: '' }, { deviceType: 'CHARGING_STATION' }];
    expect(others.filter((other) => shouldShowWifiQuickAccess({ ...card, ...other }))).toEqual([]);
  });

  it('sorts by a list of fields, the others last', () => {
    const rows = ['c', 'x', 'a', 'y'].map((field) => ({ field }));
    // The listed field b has no row and leaves no gap; x and y are not listed and keep their
    // mutual order.
    expect(sortByFieldOrder(rows, ['a', 'b', 'c']).map(({ field }) => field)).toEqual(['a', 'c', 'x', 'y']);
  });
});

/**
 * This validator returns the error text, or an empty string for a good price, so the result is
 * turned into a boolean for the table.
 */
const price = (text: string) => check.isValidkWhPrice(text, 'wrong') === '';
it.each<[string, (text: string) => boolean, string[], string[]]>([
  ['serial number', check.isValidSN, ['A112407001232037'], ['A11240700123203', 'a112407001232037', 'A11240700-232037']],
  ['e-mail', check.isEmail, ['a.b@c-d.eu', '"a b"@c.de', 'a@[1.2.3.999]'], ['.a@b.de', 'a..b@c.de', 'a@b.c', 'a@b', 'a b@c.de']],
  ['password', check.isValidPwd, ['abcd1!', 'Aa1Aa1Aa1Aa1Aa1Aa1'], ['abcd12', 'Aa1_bcd', 'Aa1!b', 'Aa1Aa1Aa1Aa1Aa1Aa1a']],
  ['device password', check.isValidPwdDirectLogin, ['Abcdef12'], ['abcdef12', 'Abcdef1', 'Abcdef1!']],
  ['address', check.isValidIP, ['10.10.100.254', '1.05.0.99'], ['1.2.3', '1.2.3.4.5', '256.1.1.1', '1.005.1.1', '1.2.3.4.']],
  ['three decimals', (text) => !check.isOnlyNumeric(text), ['1.5', '0.123', 'abc', '-1'], ['1.2345', '0.1234', '12.']],
  ['capacity', (text) => !check.isValidCapacity(text), ['0.5', '999999.999', '1000000'], ['0.000', '05', '1000000.0', '1000001', '', 'x']],
  ['battery capacity', (text) => !check.isValidBatteryCapacity(text), ['0', '0.00', '0.5', '005', '1000000'], ['1.2345', '', 'x']],
  ['price', price, ['0.0001', '999999.9999', '12.'], ['', '0', '0.00', '0.00001', '1000000', '-1', 'x']],
])('checks a typed %s', (_, isValid, right, wrong) => {
  // Filtering instead of looping makes a failure print exactly the texts that were judged wrongly.
  expect(right.filter((text) => !isValid(text))).toEqual([]);
  expect(wrong.filter(isValid)).toEqual([]);
});
