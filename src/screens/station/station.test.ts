import type { StationDetailInfo } from '../../core/cloud/stationRecords';
import { detailShape } from '../../core/cloud/stationShapes';
import { vendorAddress } from '../../ui/map/vendorAddress';
import { checks, editLimits } from './form/fields';
import { partiesOf, requestOf, valuesOf } from './form/stationValues';
import { withAppended, withLastChanged, withoutLast } from './income/periods';
import { filtersOf } from './list/filters';
import { withName } from './list/nameHistory';
import { geocodingUrl, placesIn } from './map/geocoding';

const asSent = (body: object) => JSON.parse(JSON.stringify(body));

describe('the station form', () => {
  test.each<[keyof typeof checks, string, string[]]>([
    ['name', '', ['ab', '  ', 'x'.repeat(200)]],
    ['name', 'station.siteNameRule', ['a', 'x'.repeat(201)]],
    ['capacity', '', ['0.001', '999999.999', '1000000']],
    ['capacity', 'overView.assemblyTotalCapacityEmpty', ['']],
    ['capacity', 'overView.onlyNumeric', ['7.5555', '12.']],
    ['capacity', 'overView.assemblyMaxRule', ['0', '0.000', '1000000.5', 'abc']],
    ['batteryCapacity', '', ['', '0', '0.0']],
    ['batteryCapacity', 'overView.batteryMaxRule', ['1000001', '1.2.3']],
    ['elePrice', '', ['0.0001', '12.', '999999.9999']],
    ['elePrice', 'overView.kWhPriceMaxRule', ['', '0', '0.00005', '1000000']],
  ])('%s gives "%s"', (field, message, texts) => {
    expect(texts.map((text) => checks[field](text) || '')).toEqual(texts.map(() => message));
  });

  const stored = {
    name: 'Home',
    address: 'Lindenweg 4',
    detailedAddress: 'Rear house',
    lat: 0,
    lon: 11.575,
    country: 'config.station.country.49',
    timeZoneId: 'config.station.timezone.2',
    currencyUnitId: 'config.station.currency.49',
    stationTypeId: 'config.station.type.1',
    joinGridDate: '2024-07-12',
    installedCapacity: 9.8,
    batteryCapacity: 0,
    eleValence: 0.08,
    elePrice: 0.32,
    imgUrl: 'https://example.com/home.png',
    remark: 'Key under the mat',
    orgCode: 'TR58AREA',
  } satisfies StationDetailInfo;

  test('an unchanged record goes back as it came', () => {
    // Through the shape of the cloud's reply: a field that it does not know to be more than a text would be lost here.
    expect(asSent(requestOf(valuesOf(detailShape(stored) as StationDetailInfo), true))).toEqual(stored);
  });

  test('what is empty is left out, and an installer sends no code', () => {
    const { detailedAddress, batteryCapacity, imgUrl, orgCode, ...rest } = stored;
    const values = valuesOf({ ...rest, orgCode, batteryCapacity: null, remark: null });
    expect(asSent(requestOf(values, false))).toEqual({ ...rest, remark: '' });
    expect(asSent(partiesOf(values))).toEqual({});
  });

  test('an address without its point has to be picked anew', () => {
    expect(valuesOf({ ...stored, lon: null }).stationAddress).toBeUndefined();
  });

  test.each([
    ['DISTRIBUTOR', 'SUPER_ADMIN', true, ['date', 'email']],
    ['PLANT', 'SUPER_ADMIN', true, ['date']],
    ['DISTRIBUTOR', 'ORDINARY', false, ['date', 'orgId', 'orgCode']],
  ])('in an edit by %s %s, created by the owner: %s', (userType, roleType, isByOwner, locked) => {
    expect(editLimits({ userType, roleType }, isByOwner, true)).toEqual({ locked, optional: isByOwner ? ['orgId'] : [] });
  });
});

test('the history keeps the ten newest names, each in its first place', () => {
  expect([...'abcdefghijk', 'e', ''].reduce(withName, []).join('')).toBe('kjihgfedcb');
});

test("the panel's values become the request's filters", () => {
  expect(filtersOf({ search: ' a ', address: ' b ', followSearch: [true], type: ['t'] })).toEqual({
    nameSearch: ' a ',
    addressSearch: 'b',
    orgSearch: '',
    stationTypeIds: ['t'],
    followSearch: true,
    stationTags: [],
  });
});

describe('the map vendor', () => {
  test('a search stays one path segment, and a point is written without an exponent', () => {
    expect(geocodingUrl('Straße 5/7?#', 'de')).toMatch(/places\/Stra%C3%9Fe%205%2F7%3F%23\.json\?access_token=\w+&language=de$/);
    expect(geocodingUrl([1e-9, 48.1370004], 'de')).toContain('/0,48.137.json?limit=1&');
  });

  test('features without a point or a text are left out, and a country has its own code', () => {
    const features = [
      {
        id: 'place.1',
        place_name: 'Oslo',
        center: [10.75, 59.91],
        context: [
          { id: 'region.1', short_code: 'NO-03' },
          { id: 'country.1', short_code: 'no' },
        ],
      },
      { id: 'country.2', place_name: 'Sweden', center: [15, 62], properties: { short_code: 'se' } },
      { id: 'place.3', place_name: 'Nowhere', center: null },
    ];
    expect(placesIn({ features }).map(({ text, countryShortCode }) => `${text} ${countryShortCode}`)).toEqual(['Oslo no', 'Sweden se']);
    expect(placesIn(null)).toEqual([]);
  });

  test.each([
    ['mapbox://styles/team/streets', 'https://api.mapbox.com/styles/v1/team/streets?access_token=T'],
    ['mapbox://sprites/team/streets@2x.png', 'https://api.mapbox.com/styles/v1/team/streets/sprite@2x.png?access_token=T'],
    ['mapbox://team.roads,team.hills', 'https://api.mapbox.com/v4/team.roads,team.hills.json?secure&access_token=T'],
    ['https://tiles.example.com/1/2/3.pbf', 'https://tiles.example.com/1/2/3.pbf'],
  ])('%s is fetched from %s', (url, address) => expect(vendorAddress(url, 'T')).toBe(address));
});

test('only the last income period is open', () => {
  const terms = (beginTime: string) => ({ beginTime, eleValence: 0.08, elePrice: 0.3 });
  const one = withAppended([], terms('2025-01-01'));
  const two = withLastChanged(withAppended(one, terms('2026-01-01')), terms('2026-02-01'));
  expect(two.map(({ beginTime, endTime }) => `${beginTime} ${endTime}`)).toEqual(['2025-01-01 2026-01-01', '2026-02-01 ']);
  expect(withoutLast(two)).toEqual(one);
});
