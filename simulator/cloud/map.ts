// The map vendor, not the maker's cloud: no envelope, no session.
import { type Call, type Feature, open } from '../cloud';
import { geography, isOnLand, lands, nearest, type Point, type Town, wordFor } from '../geography';
import { chance } from '../world';

/**
 * Wraps one geometry as an inline GeoJSON source, so the style needs no further request for its
 * data.
 */
const shape = (type: string, coordinates: unknown) => ({ type: 'geojson', data: { type, coordinates } });

/**
 * Layers are painted in the order they are listed, so the sea must come first and the names last.
 * Roads are drawn twice from one source: the 2.4 wide white line over the 4 wide verge leaves an
 * edge of 0.8 on either side.
 */
function style() {
  const { towns, roads, lakes } = geography();
  const water = '#A9D3EA';
  const places = towns.map(({ name, point, isCity }) => ({
    type: 'Feature',
    properties: { name, isCity },
    geometry: { type: 'Point', coordinates: point },
  }));
  // An expression for the renderer, worked out there for each town from the `isCity` property set
  // above.
  const bySize = (city: number, village: number) => ['case', ['get', 'isCity'], city, village];
  // Cities pass at every zoom, other towns from zoom 7 on. Circles and names share this filter, so
  // no name stands without its dot.
  const near = ['any', ['get', 'isCity'], ['>=', ['zoom'], 7]];
  return {
    version: 8,
    sources: {
      land: shape(
        'MultiPolygon',
        lands.map((ring) => [ring]),
      ),
      lakes: shape(
        'MultiPolygon',
        lakes.map((ring) => [ring]),
      ),
      roads: shape('MultiLineString', roads),
      towns: { type: 'geojson', data: { type: 'FeatureCollection', features: places } },
    },
    layers: [
      { id: 'sea', type: 'background', paint: { 'background-color': water } },
      { id: 'land', type: 'fill', source: 'land', paint: { 'fill-color': '#E8EEDC' } },
      { id: 'lakes', type: 'fill', source: 'lakes', minzoom: 6, paint: { 'fill-color': water } },
      { id: 'verges', type: 'line', source: 'roads', minzoom: 6, paint: { 'line-color': '#D5CDB4', 'line-width': 4 } },
      { id: 'roads', type: 'line', source: 'roads', minzoom: 6, paint: { 'line-color': '#FFFFFF', 'line-width': 2.4 } },
      { id: 'towns', type: 'circle', source: 'towns', filter: near, paint: { 'circle-radius': bySize(5, 3), 'circle-color': '#8A8F98' } },
      {
        id: 'names',
        type: 'symbol',
        source: 'towns',
        filter: near,
        layout: {
          'text-field': ['get', 'name'],
          'text-size': bySize(15, 11),
          'text-anchor': 'left',
          'text-offset': [0.6, 0],
          'text-font': ['sans-serif'],
        },
        paint: { 'text-color': '#41464F', 'text-halo-color': '#FFFFFF', 'text-halo-width': 1.2 },
      },
    ],
  };
}

function feature({ name, country, point }: Town, language: string, street?: { text: string; point: Point }) {
  // `Intl` wants region codes in capitals, while the answer's `short_code` keeps the country as it
  // is stored.
  const countryName = new Intl.DisplayNames([language], { type: 'region' }).of(country.toUpperCase());
  const center = street?.point ?? point;
  return {
    id: `${street ? 'address' : 'place'}.${center}`,
    text: street?.text ?? name,
    place_name: [street?.text, name, countryName].filter(Boolean).join(', '),
    center,
    context: [{ id: `country.${country}`, short_code: country, text: countryName }],
  };
}

function places({ params, query }: Call) {
  const asked = params.query.replace(/\.json$/, '');
  const { language = 'en' } = query;
  const { towns } = geography();
  // Two numbers with a comma between them ask what lies at a point; anything else is the beginning
  // of a town's name and finds five towns at most.
  if (!/^-?[\d.]+,-?[\d.]+$/.test(asked)) {
    const found = towns.filter(({ name }) => name.toLowerCase().startsWith(asked.toLowerCase()));
    return found.slice(0, 5).map((town) => feature(town, language));
  }
  // Points go unchanged into GeoJSON, so longitude comes first here too.
  const point = asked.split(',').map(Number) as Point;
  if (!isOnLand(point)) return [];
  // Rounding to two decimals gives neighbouring points the same street and house number:
  // 13.404,52.518 becomes the key 13.40,52.52. The answer still carries the exact point that was
  // asked for.
  const block = point.map((degrees) => degrees.toFixed(2)).join();
  // A chance of 0.31 gives 24.8, rounded up to house 25; the highest number is 80.
  const text = `${wordFor('Birkenweg Feldstraße Gartenweg Kirchplatz Parkallee Seestraße Wiesenweg', block)} ${Math.ceil(chance(`${block} house`) * 80)}`;
  return [feature(nearest(towns, point), language, { text, point })];
}

export default {
  'GET /map/style.json': open(() => Response.json(style())),
  'GET /map/geocoding/v5/mapbox.places/:query': open((call) =>
    call.query.access_token ? Response.json({ features: places(call) }) : Response.json({ message: 'No token' }, { status: 401 }),
  ),
} satisfies Feature;
