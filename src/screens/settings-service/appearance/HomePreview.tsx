/*
 * Draws a phone screen in miniature from vector shapes, on a grid of 203 by 410 units that scales
 * to the requested width. Two pictures are built once when the module loads and hold the part that
 * differs between the styles. The component picks one of them by `style` and sets it among the
 * shared title bar, tiles, chart and dots, so a change to those shows in both previews.
 */
import Svg, { Circle, G, Path, Rect } from 'react-native-svg';
import type { HomeStyle } from '../../../core/session/pageStyle';
import { lookColors } from '../../../ui/look/colors';

/**
 * Taken from the `new` palette at load and outside any hook, so the preview keeps these colours
 * whichever look is in use.
 */
const { page, accent, hint } = lookColors.new;
const card = '#2B2F34';
/**
 * Dashes of 5 units with gaps of 4. The round caps add half the stroke width, 1 unit, at each end,
 * so a dash shows as about 7 with a gap of 2. `as const` keeps 'round' a literal type, which the
 * props need.
 */
const flow = { stroke: accent, strokeWidth: 2, strokeDasharray: '5 4', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
/**
 * A prop written after this spread wins, which is how the pylon gets its `hint` stroke instead of
 * white.
 */
const line = { stroke: '#fff', strokeWidth: 1.8, strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** A house seen from a corner, with panels, a battery and a pylon. */
const residence = (
  <G>
    <Path d="M8 186 L100 146 L196 186 L104 232 Z" fill="#202328" />
    <Path d="M44 142 L104 168 V212 L44 184 Z" fill="#4A4E55" />
    <Path d="M104 168 L128 122 L152 146 V190 L104 212 Z" fill="#35383E" />
    <Path d="M38 142 L66 94 L130 119 L103 171 Z" fill="#5C616A" />
    <Path d="M54 138 L71 108 L115 125 L99 157 Z" fill="#3B2F6B" stroke={accent} />
    <Path d="M69 144 L86 114 M84 151 L100 119 M62 123 L107 141" stroke={accent} strokeWidth={0.7} />
    <Path d="M118 170 L138 161 V178 L118 187 Z" fill="#F3D9A0" />
    <Path d="M56 164 L70 170 V194 L56 188 Z" fill="#E6E7EA" />
    <Path d="M168 180 L176 108 L184 180 M167 122 H185 M170 136 H182 M172 152 L183 170" {...line} stroke={hint} />
    <Path d="M86 152 V190 L70 183 M86 190 L104 222 L172 188" {...flow} />
  </G>
);

/** Sun, battery, grid and house around the inverter. */
const classic = (
  <G>
    <Path d="M101 104 V138 M101 166 V200 M56 152 H87 M115 152 H146" {...flow} />
    <Rect x={87} y={138} width={28} height={28} rx={7} fill={accent} />
    {[
      [101, 84],
      [36, 152],
      [166, 152],
      [101, 220],
    ].map(([x, y]) => (
      <Circle key={`${x} ${y}`} cx={x} cy={y} r={20} fill={card} stroke={accent} />
    ))}
    <Circle cx={101} cy={84} r={5} {...line} />
    <Path
      d="M101 73 V75 M101 93 V95 M90 84 H92 M110 84 H112 M93 76 L94.5 77.5 M109 92 L107.5 90.5 M109 76 L107.5 77.5 M93 92 L94.5 90.5"
      {...line}
    />
    <Path d="M26 146 H44 V158 H26 Z M47 150 V154 M31 150 V154 M36 150 V154" {...line} />
    <Path d="M160 162 L166 141 L172 162 M159 147 H173 M162 156 H170" {...line} />
    <Path d="M91 219 L101 210 L111 219 M94 218 V229 H108 V218" {...line} />
  </G>
);

/** A phone with the new overview in one of its two styles. */
export function HomePreview({ style, width }: { style: HomeStyle; width: number }) {
  // The height keeps the proportions of the viewBox, so nothing is cropped or padded: a width of
  // 232 gives about 469. The small tiles span 14 to 97 and 106 to 189, and so line up with the
  // wide card from 14 to 189. In the row of dots only place 0 is falsy, which gives the first dot
  // the accent colour.
  return (
    <Svg width={width} height={(width * 410) / 203} viewBox="0 0 203 410" fill="none" aria-hidden>
      <Rect width={203} height={410} rx={22} fill={page} />
      <Rect x={18} y={26} width={70} height={9} rx={4.5} fill="#fff" />
      {style === 'residence' ? residence : classic}
      {[14, 106].map((x) => (
        <G key={x}>
          <Rect x={x} y={258} width={83} height={50} rx={10} fill={card} />
          <Rect x={x + 10} y={270} width={32} height={5} rx={2.5} fill={hint} />
          <Rect x={x + 10} y={285} width={50} height={10} rx={5} fill={accent} />
        </G>
      ))}
      <Rect x={14} y={317} width={175} height={52} rx={10} fill={card} />
      <Path d="M26 356 C46 326 60 360 82 340 S120 324 138 346 S164 336 177 332" stroke={accent} strokeWidth={2.5} strokeLinecap="round" />
      {[38, 80, 122, 164].map((x, place) => (
        <Circle key={x} cx={x} cy={390} r={5} fill={place ? hint : accent} />
      ))}
    </Svg>
  );
}
