import type { ReactNode } from 'react';
import Svg, { Circle, G, Path, Rect } from 'react-native-svg';
import type { Brand } from '../../../base/edition';
import { AppTheme } from '../../../theme';
import { INVERTER_SIZE, type TopologyKey } from './topologyRules';

export const strokeColor: Record<TopologyKey, string> = {
  pv: '#61E9FF',
  meter: '#43A583',
  load: '#F67E0C',
  batter: '#71C450',
  third: '#5191DB',
};
export const strokeBgColor = '#CCC';
export const batteryColor = ['#92E173', '#6AB64B'] as const;

const GREY = '#B4B7BC';
const pen = { strokeWidth: 1.6, strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
const tinted = (color: string, d: string) => <Path {...pen} d={d} stroke={color} fill={color} fillOpacity={0.16} />;
const drawn = (color: string, d: string) => <Path {...pen} d={d} stroke={color} fill="none" />;
const solid = (color: string, d: string) => <Path d={d} fill={color} />;

type Artwork = { color: string; body: string; lines?: string; marks?: string };

/** On a square of 40: a tinted body, lines over it, and solid marks. */
const ARTWORK = {
  pv: {
    color: '#17B4D6',
    body: 'M10 13h24l4 18H6z',
    lines: 'M8 22h28M18 13l-1.4 18M26 13l1.4 18M22 31v6M15 37h14M7 1.5v1M1.5 7h1M3 3l.7.7M11 3l-.7.7M3 11l.7-.7',
    marks: 'M7 4.3a2.7 2.7 0 1 1 0 5.4 2.7 2.7 0 0 1 0-5.4z',
  },
  meter: {
    color: '#43A583',
    body: 'M20 2l3 7 5 29-8-7-8 7 5-29z',
    lines: 'M9 13v-3h22v3M6 21v-3h28v3M15.5 18l10.8 10M24.5 18L13.7 28M9 38h22',
  },
  load: {
    color: '#F67E0C',
    body: 'M8 17L20 6l12 11v18a2 2 0 0 1-2 2H10a2 2 0 0 1-2-2z',
    lines: 'M3.5 20.5L20 5l16.5 15.5M27 11V6.5h4v8',
    marks: 'M21.5 17L15 27h4.5l-1 7 6.5-10h-4.5z',
  },
  third: {
    color: '#5191DB',
    body: 'M4 37V21l9-5v5l9-5v5h5V7h6v14h3v16z',
    lines: 'M27 11h6M29 3.5c1.5-2 3.5 0 5-2',
    marks: 'M9 27h5v4H9zM17.5 27h5v4h-5zM26 27h5v4h-5z',
  },
  charger: {
    color: '#F67E0C',
    body: 'M8 37V7a3 3 0 0 1 3-3h12a3 3 0 0 1 3 3v30z',
    lines: 'M5 37h24M12 9h10v6H12zM26 22h2a2 2 0 0 1 2 2v5a2.5 2.5 0 0 0 5 0V15l-3-4',
    marks: 'M18 19l-5 8h3.5l-.5 6 5-8h-3.5z',
  },
  consumption: {
    color: '#F67E0C',
    body: 'M15 29c0-5-6-6.5-6-14a11 11 0 0 1 22 0c0 7.5-6 9-6 14z',
    lines: 'M15.5 33h9M17.5 37h5M20 29v-9M16.5 16.5L20 20l3.5-3.5',
  },
  generator: {
    color: '#5191DB',
    body: 'M4 15a3 3 0 0 1 3-3h26a3 3 0 0 1 3 3v17H4z',
    lines: 'M9 32v4h5v-4M26 32v4h5v-4M11 12V7h10v5M29 12V6h4M24 18h7M24 22h7M24 26h7',
    marks: 'M15 15.5l-5 7.5h3.5l-.5 6 5-7.5h-3.5z',
  },
} satisfies Record<string, Artwork>;

export type DrawingName = keyof typeof ARTWORK;

/** A part of a station; grey while the station is offline. */
export function Drawing({ name, size, isGrey }: { name: DrawingName; size: number; isGrey?: boolean }) {
  const { body, lines, marks, ...art }: Artwork = ARTWORK[name];
  const color = isGrey ? GREY : art.color;
  return (
    <Svg width={size} height={size} viewBox="0 0 40 40" aria-hidden>
      {tinted(color, body)}
      {!!lines && drawn(color, lines)}
      {!!marks && solid(color, marks)}
    </Svg>
  );
}

/** The battery's outline, 38 by 22 at scale 1; its gauge lies 3 from the edges and is 28 wide. */
export const BatteryOutline = ({ scale, isGrey }: { scale: number; isGrey?: boolean }) => (
  <Svg width={38 * scale} height={22 * scale} viewBox="0 0 38 22" aria-hidden>
    {tinted(isGrey ? GREY : batteryColor[1], 'M5 1h24a4 4 0 0 1 4 4v12a4 4 0 0 1-4 4H5a4 4 0 0 1-4-4V5a4 4 0 0 1 4-4z')}
    {solid(isGrey ? GREY : batteryColor[1], 'M35 7.5a3.6 3.6 0 0 1 0 7z')}
  </Svg>
);

export const Lightning = ({ height }: { height: number }) => (
  <Svg width={(height * 2) / 3} height={height} viewBox="0 0 8 12" aria-hidden>
    {solid('#111111', 'M5 0L.5 7h3L3 12l4.5-7h-3z')}
  </Svg>
);

const FACES = {
  screen: (color: string) => <Rect x={21} y={17} width={18} height={11} rx={2.5} fill={color} />,
  ring: (color: string) => <Circle cx={30} cy={24} r={7} fill="none" stroke={color} strokeWidth={3} />,
  bar: (color: string) => <Rect x={19} y={22} width={22} height={4} rx={2} fill={color} />,
  stripe: (color: string) => <Rect x={28} y={13} width={4} height={20} rx={2} fill={color} />,
} satisfies Record<string, (color: string) => ReactNode>;

type Housing = [width: number, radius: number, face: keyof typeof FACES];

/** Each edition's inverter has a housing of its own, in the edition's colour. */
const HOUSINGS: Partial<Record<Brand, Housing>> = {
  PVX: [46, 5, 'bar'],
  QKS: [40, 10, 'ring'],
  YRV: [48, 9, 'screen'],
  VDR: [38, 5, 'stripe'],
  DRK: [50, 3, 'screen'],
  TMB: [44, 14, 'bar'],
  PHR: [48, 6, 'ring'],
  GLD: [46, 11, 'stripe'],
  NXL: [38, 7, 'screen'],
  HXA: [44, 16, 'ring'],
  ZPL: [38, 9, 'bar'],
  WXM: [50, 4, 'stripe'],
};
const NEUTRAL: Housing = [44, 7, 'screen'];

export function InverterDrawing({ isGrey }: { isGrey: boolean }) {
  const own = HOUSINGS[AppTheme.headerKey];
  const [width, radius, face] = own ?? NEUTRAL;
  const color = isGrey ? GREY : own ? AppTheme.buttonColor : '#5F6B7A';
  const box = { x: 30 - width / 2, width, rx: radius };
  return (
    <Svg width={INVERTER_SIZE} height={INVERTER_SIZE} viewBox="0 0 60 60" aria-hidden>
      <G fill="#9AA0A8">
        {[21, 28, 35].map((x) => (
          <Rect key={x} x={x} y={50} width={4} height={7} rx={1.2} />
        ))}
      </G>
      <Rect {...box} y={7} height={46} fill="#CDD1D8" />
      <Rect {...box} y={4} height={46} fill="#F6F7F9" stroke="#C2C7CF" strokeWidth={1.2} />
      {FACES[face](color)}
      {drawn(color, 'M23 40q3.5-5 7 0t7 0')}
    </Svg>
  );
}
