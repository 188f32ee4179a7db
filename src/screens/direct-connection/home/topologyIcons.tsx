import type { ReactNode } from 'react';
import Svg, { Circle, G, Line, Path, Rect } from 'react-native-svg';
import type { Brand } from '../../../base/edition';
import { AppTheme } from '../../../theme';
import { getColorWithOpacity } from '../../../theme/style';
import type { NodeKind } from './powerFlow';

// Each edition draws the energy flow in its own colours.

interface FlowLook {
  line: string;
  /** Top and bottom of the charge bar. */
  battery: [string, string];
}

const flat = (color: string): FlowLook => ({ line: color, battery: [color, color] });

const looks: Record<Brand, FlowLook> = {
  CRV: { line: '#676CC4', battery: ['#676CC4', '#D2625F'] },
  PVX: flat('#D3291E'),
  QKS: flat('#FE5000'),
  YRV: flat('#3582FA'),
  DRK: flat('#EEA42B'),
  TMB: flat('#0E6A38'),
  VDR: flat('#F15A24'),
  PHR: flat('#FF8F1C'),
  FNW: flat('#407D56'),
  GLD: flat('#F27D00'),
  NXL: flat('#FF934C'),
  HXA: flat('#B0063E'),
  ZPL: flat('#0A4A4A'),
  WXM: flat('#C01549'),
};

const look = looks[AppTheme.headerKey];
export const strokeColor = () => look.line;
export const batteryColor = () => look.battery;

/** These follow the theme's colour in place of their lines'. */
const tinted = ['HXA', 'WXM', 'ZPL', 'FNW'].includes(AppTheme.headerKey);

interface Ink {
  line: string;
  fill: string;
}
const inkOf = (color: string): Ink => ({ line: color, fill: getColorWithOpacity(color, 0.18) });
const colored = inkOf(tinted ? AppTheme.buttonColor : look.line);
const grey = inkOf('#B4B8BF');

type Drawing = (ink: Ink) => ReactNode;

const drawings: Record<NodeKind | 'inverterNode', Drawing> = {
  pvNode: ({ line, fill }) => (
    <>
      <Path d="M9 8 H25 L30 22 H4 Z" fill={fill} stroke={line} />
      <Path d="M7 15 H27.5 M14.5 8 L13 22 M20 8 L21.5 22 M17 22 V27 M12 27 H22" stroke={line} />
    </>
  ),
  meterNode: ({ line, fill }) => (
    <>
      <Path d="M13 28 L16 6 H18 L21 28 Z" fill={fill} />
      <Path d="M12 29 L16 5 H18 L22 29 M8 11 H26 M10 17 H24 M8 11 V13 M26 11 V13 M14 17 L20.5 24 M20 17 L13.5 24" stroke={line} />
    </>
  ),
  loadNode: ({ line, fill }) => (
    <>
      <Path d="M7 15 L17 6 L27 15 V28 H7 Z" fill={fill} stroke={line} />
      <Path d="M18.5 13 L14 20 H17 L15.5 25 L20 18 H17 Z" fill={line} />
    </>
  ),
  thirdNode: ({ line, fill }) => (
    <>
      <Rect x={6} y={10} width={22} height={15} rx={3} fill={fill} stroke={line} />
      <Circle cx={13} cy={17.5} r={3.6} stroke={line} />
      <Path d="M20 15 H25 M20 20 H25 M10 25 V28 M24 25 V28 M13 10 V6 H18" stroke={line} />
    </>
  ),
  chargePipeNode: ({ line, fill }) => (
    <>
      <Rect x={8} y={6} width={13} height={22} rx={3} fill={fill} stroke={line} />
      <Path d="M21 19 H24 V24 A2 2 0 0 0 28 24 V13 L25 10 M11.5 11 H17.5" stroke={line} />
      <Path d="M15.5 14 L12 19.5 H14.5 L13.5 24 L17 18 H14.5 Z" fill={line} />
    </>
  ),
  inverterNode: ({ line, fill }) => (
    <>
      <Rect x={5} y={5} width={24} height={21} rx={3} fill={fill} stroke={line} />
      <Rect x={9.5} y={9} width={15} height={6.5} rx={1.5} fill="#fff" stroke={line} />
      <Path d="M11 20.5 Q12.7 17.5 14.4 20.5 T17.8 20.5 M21 20.5 H23.5 M12 26 V29.5 M17 26 V29.5 M22 26 V29.5" stroke={line} />
    </>
  ),
  batteryNode: ({ line }) => (
    <>
      <Rect x={4} y={9} width={24} height={17} rx={3.5} fill="#fff" stroke={line} />
      <Line x1={30.5} y1={14.5} x2={30.5} y2={20.5} stroke={line} strokeWidth={2.4} />
    </>
  ),
};

const ICON_SIZE = 34;

/** The picture of a node, grey when it has nothing to tell. */
export const powerStationIcon = (kind: NodeKind | 'inverterNode', isGrey: boolean) => (
  <Svg width={ICON_SIZE} height={ICON_SIZE} viewBox="0 0 34 34" fill="none" aria-hidden>
    <G strokeWidth={1.5} strokeLinecap="round" strokeLinejoin="round">
      {drawings[kind](isGrey ? grey : colored)}
    </G>
  </Svg>
);
