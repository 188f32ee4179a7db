const TICKS_TO_1970 = 122_192_928_000_000_000n;
const hex = (value: number | bigint, digits: number) => value.toString(16).padStart(digits, '0').slice(-digits);
const random = (digits: number) => hex(Math.floor(Math.random() * 16 ** digits), digits);

let last = 0n;

/** A new time-based UUID. */
export function uuid(): string {
  const now = BigInt(Date.now()) * 10_000n + TICKS_TO_1970;
  last = now > last ? now : last + 1n;
  const time = hex(last, 15);
  return `${time.slice(7)}-${time.slice(3, 7)}-1${time.slice(0, 3)}-${hex(0x8000 | (Math.random() * 0x4000), 4)}-${random(12)}`;
}
