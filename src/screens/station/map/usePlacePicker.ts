/*
 * Holds the picked place and decides which event may change it: a map tap, a chosen match, the
 * phone's position or the starting place. Points are looked up for their address through one
 * shared latest guard, while the text search has a guard and timer of its own. A confirmation is
 * only a flag; an effect passes the place on once no tap is waiting for its address.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { useLatest } from '../../../core/hooks/useLatest';
import { requestFn } from '../../../core/phone/permissions';
import { useAppSelector } from '../../../core/store';
import { position } from '../../../platform/location';
import type { Point } from '../../../ui/map/messages';
import { type FoundPlace, geocoding, type Place } from './geocoding';

const TYPING_PAUSE_MS = 500;
/** How long a confirmation waits for the address of a tap. */
const PATIENCE_MS = 10_000;
const NOWHERE: Place = { point: [0, 0], text: '' };

const log = (error: unknown) => console.log('No place:', (error as Error | undefined)?.message);

/**
 * A place that is chosen by a tap, a search or the phone's position. Point and text change together, and what the user did last
 * counts, in whatever order the answers come.
 */
export function usePlacePicker(initial: Place | undefined, onConfirm: (place: Place) => void) {
  const language = useAppSelector(({ app }) => app.locale);
  const [place, setPlace] = useState(initial ?? NOWHERE);
  const latest = useLatest();
  const search = usePlaceSearch(language);

  // A result without a country code keeps the former one: after 'de', a place with none still
  // carries 'de'.
  const take = (next: Place) => setPlace((before) => ({ ...next, countryShortCode: next.countryShortCode ?? before.countryShortCode }));
  const lookUp = (point: Point) =>
    latest(geocoding(point, language)).then(([found]) => {
      // The tapped point replaces the found feature's centre, so the pin stays where the finger
      // was.
      if (found) take({ ...found, point });
      return !!found;
    }, log);

  const toPhone = () =>
    latest(requestFn('location').then(() => position({ isPrecise: true }))).then(({ longitude, latitude }) => {
      setPlace({ point: [longitude, latitude], text: '' });
      lookUp([longitude, latitude]);
    }, log);

  // A tapped point is no place yet: who confirms meanwhile means that point, not the one before it.
  const [isTapOpen, setTapOpen] = useState(false);
  const [isConfirming, setConfirming] = useState(false);
  useEffect(() => {
    if (!isConfirming || isTapOpen) return;
    setConfirming(false);
    onConfirm(place);
  }, [isConfirming, isTapOpen, onConfirm, place]);
  // Ends a confirmation that is still waiting after ten seconds; one that finishes sooner clears
  // the timer.
  useEffect(() => {
    if (!isConfirming) return;
    const timer = setTimeout(() => setConfirming(false), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isConfirming]);

  /** Whoever goes on choosing confirms anew. */
  const goOn = (isTap: boolean) => {
    setTapOpen(isTap);
    setConfirming(false);
  };

  const { start } = useHandlers({ start: () => (initial ? requestFn('location') : toPhone()) });
  // Runs again if start changes, so start must keep its identity between renders.
  useEffect(() => void start(), [start]);

  return {
    place,
    search,
    isConfirming,
    confirm: () => setConfirming(true),
    async tap(point: Point) {
      Keyboard.dismiss();
      goOn(true);
      // True for a match, false for none, undefined after a logged failure. The last two also
      // cancel a waiting confirmation, or the effect would pass on the former place.
      const isFound = await lookUp(point);
      setTapOpen(false);
      if (isFound) search.clear();
      else setConfirming(false);
    },
    choose(found: FoundPlace) {
      Keyboard.dismiss();
      latest.drop();
      goOn(false);
      take(found);
      search.clear();
    },
    locate() {
      goOn(false);
      if (!initial) return toPhone();
      // The copy is a new object, so React renders again even if the starting place is already
      // set.
      setPlace({ ...initial });
      return lookUp(initial.point);
    },
  };
}

function usePlaceSearch(language: string) {
  const [text, setText] = useState('');
  const [results, setResults] = useState<FoundPlace[]>([]);
  const [isSearching, setSearching] = useState(false);
  const latest = useLatest();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  // Each keystroke restarts the pause and drops the running request: three letters typed 200 ms
  // apart send one request, 500 ms after the last. Blank text sends none and leaves the old
  // matches, which clear removes.
  const type = (typed: string) => {
    setText(typed);
    clearTimeout(timer.current);
    latest.drop();
    setSearching(false);
    if (!typed.trim()) return;
    timer.current = setTimeout(async () => {
      setSearching(true);
      await latest(geocoding(typed.trim(), language)).then(setResults, log);
      setSearching(false);
    }, TYPING_PAUSE_MS);
  };
  const clear = () => {
    type('');
    setResults([]);
  };
  return { text, results, isSearching, type, clear };
}

export type PlaceSearch = ReturnType<typeof usePlaceSearch>;
