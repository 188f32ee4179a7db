/*
 * Draws the line art for the logger network pages as SVG. The shapes for phone, logger, router and
 * cloud are shared constants with no stroke or fill of their own: a group around them supplies
 * both, and moves them where a picture needs them off the origin. Colours are read from
 * `useColors` on render.
 */
import Svg, { Circle, G, Line, Path, Rect } from 'react-native-svg';
import { useColors } from '../../ui/look/colors';

/**
 * Spread on a group, these pass down to the paths inside it. A prop written after the spread wins,
 * as `strokeWidth={5}` does for the dotted line in `StepPicture`.
 */
const ROUND = { strokeWidth: 2.5, strokeLinecap: 'round', strokeLinejoin: 'round', fill: 'none' } as const;

// Each is drawn around the origin, about 56 high.
const phone = <Path d="M-11 -28h22a5 5 0 0 1 5 5v46a5 5 0 0 1-5 5h-22a5 5 0 0 1-5-5v-46a5 5 0 0 1 5-5zM-4 22h8" />;
const logger = (
  <>
    <Rect x={-14} y={-20} width={28} height={48} rx={6} />
    <Path d="M-8 -20v-8h16v8M-5 -7h10M-5 1h10M0 17v0.2" />
  </>
);
const router = (
  <>
    <Rect x={-28} y={6} width={56} height={20} rx={5} />
    <Path d="M-20 6v-20M20 6v-20M-18 16h0.2M-10 16h0.2M6 16h12M-11 -14a16 16 0 0 1 22 0M-5 -7a8 8 0 0 1 10 0" />
  </>
);
const cloud = <Path d="M-17 19a13 13 0 0 1-2-25.8a19 19 0 0 1 37 1a12.5 12.5 0 0 1-1 24.8z" />;
/**
 * The order matters, since `StepPicture` takes neighbours by index: step 2 gives `chain[1]` and
 * `chain[2]`. A step outside 1 to 3 would leave an end empty.
 */
const chain = [phone, logger, router, cloud];

/** The two ends of the connection that a step makes: 1 phone and logger, 2 logger and router, 3 router and cloud. */
export function StepPicture({ step, hasFailed }: { step: number; hasFailed: boolean }) {
  // A dash of 0.1 with round caps shows as a dot. Dash and gap add up to 12, so the line from 112
  // to 149 carries four dots, at 112, 124, 136 and 148.
  const { accent, danger, label } = useColors();
  return (
    <Svg width={260} height={120} viewBox="0 0 260 120" aria-hidden>
      {[52, 208].map((x, end) => (
        <G key={x} transform={`translate(${x} 60)`}>
          <Circle r={50} fill={accent} opacity={0.1} />
          <G {...ROUND} stroke={label}>
            {chain[step - 1 + end]}
          </G>
        </G>
      ))}
      {hasFailed ? (
        <Path {...ROUND} d="M122 52l16 16M138 52l-16 16" stroke={danger} />
      ) : (
        <Line {...ROUND} x1={112} y1={60} x2={149} y2={60} stroke={accent} strokeWidth={5} strokeDasharray={[0.1, 11.9]} />
      )}
    </Svg>
  );
}

export function OnlinePicture() {
  const { accent } = useColors();
  return (
    <Svg width={140} height={140} viewBox="-50 -50 100 100" aria-hidden>
      <Circle r={50} fill={accent} opacity={0.1} />
      <G {...ROUND} stroke={accent}>
        {cloud}
        <Path d="M-9 2l7 7 12-13" />
      </G>
    </Svg>
  );
}

/** A logger reaches the router by radio or by cable. */
export function WaysPicture() {
  // The shapes sit at x 52 and 52 + 176 = 228. The cable path starts at 52 and runs 12 + 152 + 12
  // to end at 228 too, so moving an end means changing both.
  const { accent, label } = useColors();
  return (
    <Svg width={280} height={140} viewBox="0 0 280 140" aria-hidden>
      {[logger, router].map((shape, end) => (
        <G key={shape === logger ? 'logger' : 'router'} transform={`translate(${52 + 176 * end} 56)`}>
          <Circle r={50} fill={accent} opacity={0.1} />
          <G {...ROUND} stroke={label}>
            {shape}
          </G>
        </G>
      ))}
      <G {...ROUND} stroke={accent}>
        <Path d="M124 48a12 12 0 0 1 0 16M135 41a22 22 0 0 1 0 30M146 34a32 32 0 0 1 0 44" />
        <Path d="M52 85v31a12 12 0 0 0 12 12h152a12 12 0 0 0 12-12v-33" />
      </G>
    </Svg>
  );
}

export function SvgScanBleBg({ size = 80 }: { size?: number }) {
  const { accent } = useColors();
  return (
    <Svg width={size} height={size} viewBox="-40 -40 80 80" aria-hidden>
      <G {...ROUND} stroke={accent} strokeWidth={2}>
        {logger}
      </G>
    </Svg>
  );
}

/**
 * This view box is 48 wide instead of 100, hence the thinner stroke: 1.2 × 140 / 48 is 3.5 on
 * screen, the same as 2.5 × 140 / 100 in `OnlinePicture`.
 */
export function NoBluetoothPicture() {
  const { accent, hint, danger } = useColors();
  return (
    <Svg width={140} height={140} viewBox="0 0 48 48" aria-hidden>
      <Circle cx={24} cy={24} r={24} fill={accent} opacity={0.1} />
      <Path {...ROUND} d="M18.5 19.5L29 28.5L24 33V15L29 19.5L18.5 28.5" stroke={hint} strokeWidth={1.2} />
      <Path {...ROUND} d="M14 34L34 14" stroke={danger} strokeWidth={1.2} />
    </Svg>
  );
}
