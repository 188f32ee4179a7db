/*
 * Starts the simulated cloud on a port of its own and talks to it over plain HTTP, without a
 * browser. One test makes it fail in six ways, then checks an unknown path, a refused reset, and a
 * reset that changes both the seed and the clock.
 */
import { expect, test } from '@playwright/test';
import { startSimulator } from '../simulator/server';

test('the simulated cloud fails as it is told to, as often as it is told to', async () => {
  const { url, simulator, close } = await startSimulator({ port: 0 });
  const post = (path: string, body: unknown) =>
    fetch(url + path, { method: 'POST', headers: { 'content-type': 'application/json' }, body: JSON.stringify(body) });
  const token = simulator.signIn(simulator.accounts[0]);
  const ask = async (path = '/gen2api/app/user/userdetail') => {
    const reply = await fetch(url + path, { headers: { token } });
    const text = await reply.text();
    const read = () => {
      const { successful, info, body } = JSON.parse(text);
      return successful ? (body?.account ?? 'nothing') : info.code;
    };
    return reply.ok ? read() : reply.status;
  };
  // A dropped connection rejects in fetch and half a body throws in JSON.parse; both turn into the
  // error's class name, so that each outcome is one value to compare.
  const outcome = () => ask().catch((error: Error) => error.constructor.name);

  const kinds = {
    status: 503,
    refuse: 'error.10000',
    empty: 'nothing',
    half: 'SyntaxError',
    drop: 'TypeError',
    delay: 'owner@example.com',
  };
  for (const [kind, expected] of Object.entries(kinds)) {
    await post('/_simulator/faults', [{ match: 'GET /app/*detail', kind, ms: 1, times: 1 }]);
    // With `times: 1` the first request meets the fault and the second must get the account again,
    // which shows that the fault is used up.
    expect([kind, await outcome(), await outcome()]).toEqual([kind, expected, 'owner@example.com']);
  }

  expect(await ask('/nowhere')).toBe(404);
  expect(simulator.unknown).toEqual(['GET /nowhere']);
  expect(await (await post('/_simulator/reset', { seed: 'nosuch' })).text()).toContain('There is no seed \\"nosuch\\"');
  await post('/_simulator/reset', { seed: 'bare', time: '2026-06-15T10:00:00Z' });
  expect([await outcome(), simulator.devices.size, simulator.now()]).toEqual(['error.10004', 1, Date.parse('2026-06-15T10:00:00Z')]);
  close();
});
