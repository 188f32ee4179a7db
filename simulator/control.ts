/*
 * Builds an HTTP app through which one simulator is read and changed from outside. Its handlers
 * share the simulator passed in, so a change made by one request is there for the next. Some
 * routes hand out state as JSON, others replace or patch it in place. In the routes for a single
 * device, an unknown number gives a 404 before anything is touched.
 */
import { Hono } from 'hono';
import { raiseAlarm } from './alarms';
import type { Simulator } from './simulator';

/** The address for tests and for trying things by hand. */
export function control(simulator: Simulator) {
  const app = new Hono();
  const device = (sn: string) => simulator.devices.get(sn);

  // Whatever a handler throws, a body that is no JSON included, becomes a 400 with its message.
  app.onError((error, c) => c.json({ error: error.message }, 400));
  app.post('/reset', async (c) => {
    // An absent or unreadable body counts as no options, so a bare POST resets too.
    simulator.reset(await c.req.json().catch(() => ({})));
    return c.json({});
  });
  app.get('/requests', (c) => c.json(simulator.requests));
  app.get('/unknown', (c) => c.json(simulator.unknown));
  app.get('/mails', (c) => c.json(simulator.mails));
  app.post('/faults', async (c) => {
    const faults = await c.req.json();
    if (!Array.isArray(faults)) throw new Error('Faults are a list: [{match, kind, ...}].');
    simulator.faults = faults;
    return c.json({});
  });
  app.post('/session', async (c) => {
    const { account } = await c.req.json();
    const user = simulator.accounts.find((one) => one.account === account);
    if (!user) throw new Error(`There is no account ${account}.`);
    return c.json({ token: simulator.signIn(user), user });
  });
  app.post('/alarms', async (c) => {
    const { sn, code } = await c.req.json();
    return c.json(raiseAlarm(simulator, sn, code));
  });
  app.get('/phone', (c) => c.json(simulator.phone));
  app.patch('/phone', async (c) => {
    Object.assign(simulator.phone, await c.req.json());
    return c.json(simulator.phone);
  });
  app.get('/devices', (c) => c.json([...simulator.devices.keys()]));
  app.get('/devices/:sn/registers', (c) => {
    const found = device(c.req.param('sn'));
    return found ? c.json(found.image()) : c.json({ error: 'no such device' }, 404);
  });
  app.patch('/devices/:sn/registers', async (c) => {
    const found = device(c.req.param('sn'));
    if (!found) return c.json({ error: 'no such device' }, 404);
    // The image is read after the write, so a refused write shows as registers that kept their
    // values.
    found.write(await c.req.json());
    return c.json(found.image());
  });
  app.post('/devices/:sn/faults', async (c) => {
    const found = device(c.req.param('sn'));
    if (!found) return c.json({ error: 'no such device' }, 404);
    found.faults = await c.req.json();
    return c.json({});
  });
  return app;
}
