import { pathOf, places, tourStops, visitRows } from './pages';
import { faultyTexts } from './texts';

test('every visit names a route, and every stop has a title of its own', () => {
  const known = new Set(places.flatMap((place) => [pathOf(place), place.row.name, place.tabs]));
  expect(visitRows.filter(({ key }) => !known.has(key)).map(({ file, key }) => `${file}: ${key}`)).toEqual([]);
  expect(tourStops().filter(({ title }) => title.includes('#'))).toEqual([]);
});

test('bare keys and leaked values are told from what users may read', () => {
  const faulty = [
    'base.retry',
    'base.noSuchRow',
    'Mode: nobody.knowsThis',
    'MenuMy',
    'undefined',
    'nullkW',
    'NaN%',
    'a [object Object]',
    '{{count}} days',
  ];
  const sound = ['Try again', 'owner@example.com', 'www.example.com', '1.25kW', 'V1.2.3', 'e.g. 5', 'WiFi', 'report.pdf', 'annulled'];
  expect(faultyTexts([...faulty, ...sound])).toEqual(faulty);
});
