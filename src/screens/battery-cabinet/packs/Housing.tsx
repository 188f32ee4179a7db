import Svg, { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';
import { useLook } from '../../../ui/look/look';
import { type Box, type Build, PICTURE, packSlot, SLOTS } from './slots';

export const PAINTS = {
  classic: { shell: '#FFFFFF', edge: '#C5CBD1', inside: '#59626B', bay: '#4A525A', pack: '#EEF1F3', vent: '#B4BBC2', ink: '#111111' },
  new: { shell: '#3A3E45', edge: '#565D69', inside: '#15161A', bay: '#212329', pack: '#4B5059', vent: '#2B2E34', ink: '#FFFFFF' },
};
export const LIT = '#71C1B9';

type Props = { build: Build; count?: number; height?: number /** Draws packs into the bays. */; isFilled?: boolean };

/** A cabinet with its door open, a rack, or head and foot of a stack. */
export function Housing({ build, count = 0, height = PICTURE.height, isFilled }: Props) {
  const paint = PAINTS[useLook()];
  const shell = { fill: paint.shell, stroke: paint.edge, strokeWidth: 1.5 };
  const vents = (x: number, y: number, length: number) => (
    <Path d={[0, 7, 14].map((down) => `M${x} ${y + down}h${length}`).join('')} stroke={paint.vent} strokeWidth={3} strokeLinecap="round" />
  );
  const bay = ({ left, top, ...size }: Box) => (
    <Rect key={`${left} ${top}`} x={left} y={top} {...size} rx={4} fill={isFilled ? paint.pack : paint.bay} />
  );
  const head = (packSlot('stack', count, 0)?.top ?? 390) - 45;
  return (
    <Svg width={(height * PICTURE.width) / PICTURE.height} height={height} viewBox={`0 0 ${PICTURE.width} ${PICTURE.height}`}>
      <Ellipse cx={140} cy={build === 'rack' ? 362 : 408} rx={130} ry={8} fill="#000" opacity={0.12} />
      {build === 'stack' && (
        <G>
          <Rect x={50} y={head} width={180} height={42} rx={10} {...shell} />
          <Rect x={115} y={head + 18} width={50} height={5} rx={2.5} fill={LIT} />
          <Rect x={56} y={390} width={168} height={16} rx={3} {...shell} />
        </G>
      )}
      {build === 'rack' && (
        <G>
          <Rect x={12} y={100} width={256} height={246} rx={4} fill={paint.inside} />
          <Path d="M15 98V360M140 98V346M265 98V360M12 101H268M12 343H268" stroke={paint.edge} strokeWidth={7} />
          <Rect x={146} y={113} width={110} height={50} rx={4} {...shell} />
          {vents(160, 131, 50)}
          <Circle cx={236} cy={138} r={5} fill={LIT} />
        </G>
      )}
      {(build === 'cabinet' || build === 'largest') && (
        <G>
          <Path d="M242 14L274 4V410L242 398Z" {...shell} />
          <Path d="M266 190V226" stroke={paint.inside} strokeWidth={4} strokeLinecap="round" />
          <Path d="M52 403H84M196 403H228" stroke={paint.edge} strokeWidth={10} />
          <Rect x={38} y={10} width={204} height={390} rx={8} {...shell} />
          <Rect x={49} y={30} width={182} height={358} rx={4} fill={paint.inside} />
          <Rect x={120} y={18} width={40} height={4} rx={2} fill={LIT} />
          <Rect x={55} y={347} width={build === 'cabinet' ? 170 : 83} height={35} rx={4} {...shell} />
          {vents(66, 357, build === 'cabinet' ? 120 : 40)}
          <Circle cx={build === 'cabinet' ? 207 : 123} cy={364} r={4} fill={LIT} />
        </G>
      )}
      {build !== 'stack' && SLOTS[build].map(bay)}
    </Svg>
  );
}
