interface Span {
  min: number;
  max: number;
  minOpen?: boolean;
  maxOpen?: boolean;
}

/** The numbers that a setting takes, in the unit that the user sees. Text, check and message come from here. */
export interface SettingRange {
  /** Shown in the empty input: "[1.0,600.0]". */
  text: string;
  spans: readonly Span[];
  /** How many decimals may be typed, and are shown. */
  decimals: number;
  /** Translation key of the message about a number outside the range. */
  msg: string;
  /** Follows the message. */
  msgValue: string;
}

const RANGE_MESSAGE = 'directConnection.basicParams.range';

/** Digits after the point of the lower end: "[-327.00, 327.00]" has 2. */
const decimalsOf = (text: string) => /\.(\d+)$/.exec(text.split(',')[0])?.[1].length ?? 0;

/** A fixed range, read from its text; "∪" joins spans and a round bracket leaves its end out. */
export function range(text: string, msgValue = `: ${text}`, msg = RANGE_MESSAGE): SettingRange {
  const spans = text.split('∪').map((span): Span => {
    const parts = /^\s*([[(])\s*(-?[\d.]+)\s*,\s*(-?[\d.]+)\s*([\])])\s*$/.exec(span);
    if (!parts) throw new Error(`Not a range: ${text}`);
    return { min: Number(parts[2]), max: Number(parts[3]), minOpen: parts[1] === '(', maxOpen: parts[4] === ')' };
  });
  return { text, spans, decimals: decimalsOf(text), msg, msgValue };
}

/** A range worked out for a device. */
export function between(min: number, max: number, decimals: number, { blank = true } = {}): SettingRange {
  const text = `[${min.toFixed(decimals)},${blank ? ' ' : ''}${max.toFixed(decimals)}]`;
  return { text, spans: [{ min, max }], decimals, msg: RANGE_MESSAGE, msgValue: `: ${text}` };
}

export const isInRange = ({ spans }: SettingRange, value: number) =>
  spans.some(({ min, max, minOpen, maxOpen }) => (minOpen ? value > min : value >= min) && (maxOpen ? value < max : value <= max));
