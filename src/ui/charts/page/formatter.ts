import type { SocLegendProps } from '../socNames';

/**
 * A text that the chart page writes, as data: an option names one of these where the chart library wants a function.
 * No function, and no text that could become one, ever travels to the page.
 */
export type Formatter =
  /** An amount on an axis: 1250 is "1.25K", 12.5 is "12.50". `exact` keeps two decimals where others may have three. */
  | { use: 'amount'; thousand?: 'K' | 'k'; exact?: boolean }
  | { use: 'fixed'; digits: number }
  /** In the user's language, after a division. */
  | { use: 'scaled'; divisor: number }
  /** The label of a series name, with the badge markup of SOC series. */
  | { use: 'label'; legendProps?: SocLegendProps }
  | TooltipFormatter;

export type TooltipHead = {
  /** Time or date. */
  name?: string;
  /** The time-of-use work mode. */
  toUText?: string;
  toUColor?: string;
};

export type TooltipFormatter = {
  use: 'tooltip';
  look: 'classic' | 'new';
  /** The devices behind SOC series: given, their names carry badges. */
  legendProps?: SocLegendProps;
  /** Longest device name that is shown whole; 0 shortens none. */
  nameLength?: number;
  /** What heads the box at each category; absent, it is the touched point itself. */
  heads?: TooltipHead[];
  /** Shows no values, and no box where a head names no work mode. */
  isHeadOnly?: boolean;
  /** Units by series, for series whose name holds none. */
  units?: (string | undefined)[];
  /** Stands for the value of a point that has none. */
  noValue?: string;
  /** Of the box, in points; it scrolls then, and is never higher than the chart. */
  maxHeight?: number;
};
