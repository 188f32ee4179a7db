/*
 * Generates any number of customer stations from short lists, without randomness, so the same
 * arguments give the same fleet. The index of a station picks its name, place, state, size and
 * organisation, each list starting over when it runs out. Devices are built only on request and
 * follow the same state as their station.
 */
import { home, type Site, type SiteDevice, serial } from '../sites';

/**
 * A tag at place p goes to stations whose index divides by 2p + 3, that is 3, 5, 7 and 9. Index 15
 * gets the first two, index 0 all four.
 */
export const fleetTags = ['Maintenance contract', 'Warranty', 'Heat pump', 'Key customer'].map((name, index) => ({
  id: `tag-${index + 1}`,
  name,
}));

const families = 'Adler Brandt Conrad Dietrich Engel Falk Graf Hartmann Imhof Jansen Keller Lorenz Martens'.split(' ');
const buildings = ['House', 'Workshop', 'Solar park'];
const streets = ['Birkenweg', 'Hauptstraße', 'Am Anger', 'Mühlgasse', 'Ringstraße', 'Talweg', 'Schulstraße'];
const towns: [name: string, latitude: number, longitude: number][] = [
  ['Augsburg', 48.37, 10.9],
  ['Hamburg', 53.55, 9.99],
  ['Leipzig', 51.34, 12.37],
  ['Cologne', 50.94, 6.96],
  ['Nuremberg', 49.45, 11.08],
];
/**
 * Of every eight stations, index 2 has a fault, 4 is offline and 6 is partly offline. Both the
 * station and its devices read this list by index, so they agree.
 */
const states: Partial<Site>[] = [
  {},
  {},
  { trouble: 'FAULT' },
  {},
  { offlineSince: '2026-05-30T07:10:00Z' },
  {},
  { trouble: 'PARTIALLY_OFFLINE' },
  {},
];

/**
 * An empty list gives undefined.
 */
const inTurn = <T>(list: T[], index: number) => list[index % list.length];

/** An inverter and its logger. In a station with a fault the inverter has it; in one that is partly offline a meter is silent. */
function devicesAt(index: number, size: number): SiteDevice[] {
  const { trouble } = inTurn(states, index);
  // Has three digits up to index 699.
  const number = String(300 + index);
  const sn = serial('1', '0', number, '30', '3');
  const logger = serial('L', '1', number, '00', 'A');
  const meter = serial('M', '0', number, '31', '0');
  const silentMeter: SiteDevice = {
    sn: meter,
    kind: 'SMART_DEVICE_METER',
    name: 'Meter',
    model: 'TBQ-MA(3P)',
    watts: 0,
    status: 'OFFLINE',
  };
  return [
    {
      ...{ sn, kind: 'STORAGE_INVERTER', name: 'Inverter', model: `CVH-${10 * size}K-T`, watts: 10_000 * size },
      ...(trouble === 'FAULT' && { status: 'FAULT' }),
    },
    { sn: logger, kind: 'CAPTURE_RODS', name: 'Data logger', model: 'J7PC', watts: 0, parent: sn },
    ...(trouble === 'PARTIALLY_OFFLINE' ? [silentMeter] : []),
  ];
}

/** Stations of an installer's customers, spread over the given organisations. Thousands of them have no devices. */
export const fleet = (count: number, orgIds: string[], hasDevices = false): Site[] =>
  Array.from({ length: count }, (_, index) => {
    const family = inTurn(families, index);
    const [town, latitude, longitude] = inTurn(towns, index);
    const type = index % 3;
    // Gives 1, 6 or 36 for house, workshop and solar park, so the inverters have 10, 60 or 360 kW.
    const size = 6 ** type;
    // Later fields win: the state overrides what home brings, and the fields below replace home's
    // id, name and devices. Index 2 becomes "Conrad Solar park 3" with id 2003 and a fault.
    return {
      ...home,
      ...inTurn(states, index),
      id: String(2001 + index),
      name: `${family} ${buildings[type]} ${index + 1}`,
      address: `${inTurn(streets, index)} ${(index % 60) + 1}, ${town}`,
      latitude,
      longitude,
      // Older than the named sites, which so stay at the top of the list.
      createdAt: new Date(Date.parse('2024-07-01T09:00:00Z') - index * 3_600_000).toISOString(),
      panelWatts: (5_200 + (index % 17) * 400) * size,
      loadWatts: 480 * size,
      orgId: inTurn(orgIds, index),
      ownerEmail: `${family.toLowerCase()}${index + 1}@example.com`,
      tagIds: fleetTags.filter((_tag, place) => index % (place * 2 + 3) === 0).map(({ id }) => id),
      record: { stationTypeId: `config.station.type.${type + 1}`, createType: 'BY_DISTRIBUTOR' },
      isFar: true,
      devices: hasDevices ? devicesAt(index, size) : [],
    };
  });
