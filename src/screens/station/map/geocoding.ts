import { buildSettings } from '../../../base/config';
import type { FromCloud } from '../../../base/fromCloud';
import { listOf } from '../../../base/lists';
import type { Point } from '../../../ui/map/messages';

type Area = { id: string; short_code: string };
type Feature = FromCloud<{ id: string; text: string; place_name: string; center: number[]; context: Area[]; properties: Area }>;

export type Place = {
  point: Point;
  /** The whole address. */
  text: string;
  countryShortCode?: string;
};
export type FoundPlace = Place & { id: string; label: string };

/** The address of a search for a text, or of a lookup of a point. */
export function geocodingUrl(query: string | Point, language: string) {
  const isSearch = typeof query === 'string';
  const subject = isSearch ? encodeURIComponent(query) : query.map((degrees) => Number(degrees.toFixed(6))).join(',');
  const params = `${isSearch ? '' : 'limit=1&'}access_token=${encodeURIComponent(buildSettings.mapToken)}&language=${language}`;
  return `${buildSettings.geocoding}/geocoding/v5/mapbox.places/${subject}.json?${params}`;
}

export const placesIn = (reply: { features?: Feature[] | null } | null): FoundPlace[] =>
  listOf(reply?.features).flatMap(({ id, text, place_name, center, context, properties }) => {
    const [longitude, latitude] = listOf(center);
    if (!place_name || !Number.isFinite(longitude) || !Number.isFinite(latitude)) return [];
    // A country has no area around it: its code stands in its own properties.
    const countries = [...listOf(context), { ...properties, id }].filter((area) => area.id?.startsWith('country'));
    const countryShortCode = countries.at(-1)?.short_code ?? undefined;
    return { id: id ?? place_name, label: text ?? place_name, text: place_name, point: [longitude, latitude] as Point, countryShortCode };
  });

/** Asks the map vendor, best match first. It is not the maker's cloud: no session goes along, and a failure is not toasted. */
export async function geocoding(query: string | Point, language: string) {
  const reply = await fetch(geocodingUrl(query, language));
  if (!reply.ok) throw new Error(`The geocoding service answers ${reply.status}.`);
  return placesIn(await reply.json());
}
