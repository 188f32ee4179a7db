/*
 * Draws the battery housings as SVG. `Housing` measures one box around the bays and the control
 * unit of its plan, and the body and door take their own edges from that box, so a changed plan
 * reshapes them too. What is drawn later covers what came before: shadow, body, then either the
 * door or the bays with the control unit and its lamp. `Stack` has no plan and works from the
 * positions of the chips beside it.
 */
import Svg, { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';
import { type Box, CHIP_HEIGHT, type Chip, type Housed, type Plan, STACK_FRAME } from './slots';

/**
 * Marks and pins use it for a chosen pack too, so the choice matches the lamp.
 */
export const LIT = '#71C1B9';

export const PAINTS = {
  classic: { shell: '#FFFFFF', edge: '#C5CBD1', inside: '#59626B', bay: '#4A525A', pack: '#EEF1F3', vent: '#B4BBC2', lamp: LIT },
  new: { shell: '#3A3E45', edge: '#565D69', inside: '#15161A', bay: '#212329', pack: '#4B5059', vent: '#2B2E34', lamp: LIT },
};
/**
 * Taken from the classic palette, so the other one needs the same keys to be usable in its place.
 */
export type Paint = typeof PAINTS.classic;

const shellOf = ({ shell, edge }: Paint) => ({ fill: shell, stroke: edge, strokeWidth: 1.5 });
/**
 * Plans use the names of React Native styles, while SVG wants `x` and `y`.
 */
const rectOf = ({ left, top, width, height }: Box) => ({ x: left, y: top, width, height });

/**
 * The smallest box that holds them all, grown by `gap` on each side. The classic cabinet's bays
 * and control unit with a gap of 5 give left 26, top 33, width 187 and height 360. An empty list
 * would give infinite edges; `Housing` always adds the control unit.
 */
function around(boxes: Box[], gap: number): Box {
  const [left, top] = [Math.min(...boxes.map((box) => box.left)) - gap, Math.min(...boxes.map((box) => box.top)) - gap];
  const right = Math.max(...boxes.map((box) => box.left + box.width)) + gap;
  const bottom = Math.max(...boxes.map((box) => box.top + box.height)) + gap;
  return { left, top, width: right - left, height: bottom - top };
}

type Props = {
  build: Housed;
  plan: Plan;
  paint: Paint;
  height?: number;
  /** As it stands in a room: a cabinet with its door shut, a rack full of packs. */
  isComplete?: boolean;
};

/** A cabinet with its door open, or a rack, with empty bays. */
export function Housing({ build, plan: { frame, slots, control }, paint, height = frame.height, isComplete }: Props) {
  const inside = around([...slots, control], 5);
  const Body = build === 'rack' ? Rack : Cabinet;
  // A rack has no door to shut, so a complete one shows its bays painted as packs instead.
  const isShut = isComplete && build !== 'rack';
  // The width follows from the height, and the view box scales the drawing: the classic cabinet's
  // frame of 239 by 420 drawn 210 high is 119.5 wide.
  return (
    <Svg width={(height * frame.width) / frame.height} height={height} viewBox={`0 0 ${frame.width} ${frame.height}`}>
      <Ellipse cx={frame.width / 2} cy={inside.top + inside.height + 22} rx={frame.width / 2 - 6} ry={7} fill="#000" opacity={0.12} />
      <Body inside={inside} paint={paint} isShut={isShut} />
      {isShut ? (
        <Door inside={inside} paint={paint} />
      ) : (
        <G>
          {slots.map((slot) => (
            <Unit key={`${slot.left} ${slot.top}`} box={slot} fill={isComplete ? paint.pack : paint.bay} vent={isComplete && paint.vent} />
          ))}
          <Unit box={control} fill={paint.shell} vent={paint.vent} />
          <Circle cx={control.left + control.width - 14} cy={control.top + control.height / 2} r={4} fill={paint.lamp} />
        </G>
      )}
    </Svg>
  );
}

/**
 * Three level strokes, 7 apart, with the middle one at `y`.
 */
const ventsOf = (x: number, y: number, length: number) => [-7, 0, 7].map((down) => `M${x} ${y + down}h${length}`).join('');

/**
 * The vents stop 32 short of the right edge, which leaves the control unit room for its lamp, 14
 * from that edge. An empty bay passes no `vent` and stays plain.
 */
const Unit = ({ box, fill, vent }: { box: Box; fill: string; vent?: string | false }) => (
  <G>
    <Rect {...rectOf(box)} rx={4} fill={fill} />
    {!!vent && (
      <Path d={ventsOf(box.left + 12, box.top + box.height / 2, box.width - 44)} stroke={vent} strokeWidth={3} strokeLinecap="round" />
    )}
  </G>
);

type BodyProps = { inside: Box; paint: Paint; isShut?: boolean };

function Rack({ inside, paint }: BodyProps) {
  const { left, top, width, height } = around([inside], 3);
  // The outer posts start 3 above the upper beam and run 19 past the lower one as feet, down to
  // the middle of the shadow. The third post stands halfway across: at 150 in the classic rack,
  // between columns that end at 143 and begin at 157.
  const posts = `M${left} ${top - 3}v${height + 22}M${left + width} ${top - 3}v${height + 22}M${left + width / 2} ${top}v${height}`;
  return (
    <G>
      <Rect {...rectOf(inside)} fill={paint.inside} />
      <Path d={`${posts}M${left} ${top}h${width}M${left} ${top + height}h${width}`} stroke={paint.edge} strokeWidth={7} />
    </G>
  );
}

function Cabinet({ inside, paint, isShut }: BodyProps) {
  const { left, top, width, height } = around([inside], 10);
  // The roof goes up another 10 to make room for the light strip. In the classic cabinet the right
  // edge is 223, so the open door, 14 wide, ends at 237 and just fits the frame of 239.
  const [roof, right, floor] = [top - 10, left + width, top + height];
  return (
    <G>
      {!isShut && <Path d={`M${right} ${roof + 6}l14 -10V${floor + 6}l-14 -10Z`} {...shellOf(paint)} />}
      <Path d={`M${left + 14} ${floor + 5}h32M${right - 14} ${floor + 5}h-32`} stroke={paint.edge} strokeWidth={12} />
      <Rect x={left} y={roof} width={width} height={floor - roof} rx={8} {...shellOf(paint)} />
      <Rect {...rectOf(inside)} rx={4} fill={paint.inside} />
      <Rect x={left + width / 2 - 20} y={roof + 8} width={40} height={4} rx={2} fill={paint.lamp} />
    </G>
  );
}

function Door({ inside, paint }: BodyProps) {
  const { left, top, width, height } = inside;
  // Two groups of three strokes, centred 40 and 68 above the door's lower edge.
  const grille = [40, 68].map((up) => ventsOf(left + 28, top + height - up, width - 56)).join('');
  return (
    <G>
      <Rect {...rectOf(inside)} rx={4} {...shellOf(paint)} />
      <Rect x={left + width / 2 - 38} y={top + 36} width={76} height={48} rx={5} fill={paint.inside} />
      <Path d={`M${left + width / 2 - 24} ${top + 60}h48`} stroke={paint.lamp} strokeWidth={8} strokeLinecap="round" />
      <Path d={`M${left + 16} ${top + height / 2 - 24}v48`} stroke={paint.inside} strokeWidth={6} strokeLinecap="round" />
      <Path d={grille} stroke={paint.vent} strokeWidth={3} strokeLinecap="round" />
    </G>
  );
}

/** A stack battery: its control unit, a module behind each chip, and its foot. */
export function Stack({ chips, paint }: { chips: Chip[]; paint: Paint }) {
  // Needs at least one chip, which `chipsOf` guarantees.
  const [first, last] = [chips[0].top, chips[chips.length - 1].top];
  // Chips are spaced unevenly but modules equally, so the average distance counts. Six chips from
  // 67 to 357 give (357 - 67) / 5 = 58. A single chip has no distance to measure and gets 76.
  const pitch = chips.length > 1 ? (last - first) / (chips.length - 1) : 76;
  // Puts the first and last modules level with the middles of their chips. With six chips the top
  // is 67 + (84 - 58) / 2 = 80, so the first module's middle is 80 + 29 = 109, the same as 67 +
  // 42.
  const top = first + (CHIP_HEIGHT - pitch) / 2;
  const floor = top + pitch * chips.length;
  return (
    <Svg {...STACK_FRAME}>
      <Ellipse cx={140} cy={floor + 15} rx={110} ry={7} fill="#000" opacity={0.12} />
      <Rect x={62} y={floor - 2} width={156} height={16} rx={3} fill={paint.edge} />
      <Rect x={55} y={top - 44} width={170} height={43} rx={10} {...shellOf(paint)} />
      <Rect x={115} y={top - 25} width={50} height={5} rx={2.5} fill={paint.lamp} />
      {chips.map((chip, place) => (
        <Rect
          key={chip.top}
          x={55}
          y={top + place * pitch + 1}
          width={170}
          height={pitch - 2}
          rx={5}
          {...shellOf(paint)}
          fill={paint.pack}
        />
      ))}
    </Svg>
  );
}
