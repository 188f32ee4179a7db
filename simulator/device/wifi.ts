/** The routers around every simulated device; one without a password is open. */
export const routers = [
  { name: 'Home', password: 'Sunshine42', signal: 82 },
  { name: 'Garage', password: 'Workbench7', signal: 41 },
  { name: 'Guests', password: '', signal: 12 },
];

/** The module's answer to a scan. */
export const scanReply = routers.map(({ name, password, signal }) => `WiFi:${password ? 1 : 0},${name},${signal}"`).join('');

/** By the machine's clock, so that it also ends while the simulator's is stopped. */
const JOINING_TAKES = 3000;

/** Starts to join a router. Gives what the register `wifiState` holds from then on: 1 under way, 2 connected, 3 failed. */
export function join(name: string, password: string): () => number {
  const endsAt = Date.now() + JOINING_TAKES;
  const isLetIn = routers.some((router) => router.name === name && (!router.password || router.password === password));
  return () => (Date.now() < endsAt ? 1 : isLetIn ? 2 : 3);
}
