/*
 * Checks on a fresh simulator that every firmware on release offer is newer than what its device
 * runs.
 */
import { newerFor, versionOf } from './firmware';
import { Simulator } from './simulator';

test('the firmware on offer from the start reads higher than the installed one', () => {
  const simulator = new Simulator();
  const offers = [...simulator.devices.keys()].flatMap((sn) => {
    const offered = newerFor(simulator, sn, 'release');
    return offered ? [{ offered, installed: versionOf(simulator, sn) }] : [];
  });
  // Without any offer the next check would pass without comparing anything.
  expect(offers).not.toEqual([]);
  expect(offers.filter(({ offered, installed }) => offered <= installed)).toEqual([]);
});
