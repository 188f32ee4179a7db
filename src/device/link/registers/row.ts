/** U unsigned number, I signed number, S text, D two bytes of a date or time (year/month, day/hour, hour/minute, minute/second). */
export type RegisterType = 'U' | 'I' | 'S' | 'D';

export interface Register<Name extends string | undefined = string | undefined> {
  /** First register. */
  address: number;
  /** Number of 16-bit registers. */
  size: number;
  type: RegisterType;
  /** Raw number / gain = shown number. */
  gain: number;
  /** Decimals to show; without it they follow from the gain. */
  decimals?: number;
  /** The name under which the value travels through the app; many registers have none. */
  name?: Name;
}

export const unsigned = <Name extends string | undefined = undefined>(
  address: number,
  size: number,
  gain: number,
  name?: Name,
  decimals?: number,
): Register<Name> => ({
  address,
  size,
  type: 'U',
  gain,
  decimals,
  name,
});

export const signed = <Name extends string | undefined = undefined>(
  address: number,
  size: number,
  gain: number,
  name?: Name,
  decimals?: number,
): Register<Name> => ({
  address,
  size,
  type: 'I',
  gain,
  decimals,
  name,
});

export const text = <Name extends string | undefined = undefined>(address: number, size: number, name?: Name): Register<Name> => ({
  address,
  size,
  type: 'S',
  gain: 1,
  name,
});

export const time = <Name extends string | undefined = undefined>(address: number, name?: Name): Register<Name> => ({
  address,
  size: 1,
  type: 'D',
  gain: 1,
  name,
});
