/** U unsigned number, I signed number, S text, D two bytes of a date or time (year/month, day/hour, hour/minute, minute/second). */
export type RegisterType = 'U' | 'I' | 'S' | 'D';

export interface Register {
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
  name?: string;
}

export const unsigned = (address: number, size: number, gain: number, name?: string, decimals?: number): Register => ({
  address,
  size,
  type: 'U',
  gain,
  decimals,
  name,
});

export const signed = (address: number, size: number, gain: number, name?: string, decimals?: number): Register => ({
  address,
  size,
  type: 'I',
  gain,
  decimals,
  name,
});

export const text = (address: number, size: number, name?: string): Register => ({ address, size, type: 'S', gain: 1, name });

export const time = (address: number, name?: string): Register => ({ address, size: 1, type: 'D', gain: 1, name });
