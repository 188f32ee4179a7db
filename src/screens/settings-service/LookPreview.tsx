/*
 * Draws a miniature phone as SVG, in the colours and with the centre picture of either the new or
 * the classic look. All coordinates lie in a fixed 120 by 240 box, and the caller's width scales
 * the whole drawing. The two looks share the frame, cards, chart line and tab bar; they differ in
 * palette, sky opacity and the picture in the middle.
 */
import { useId } from 'react';
import Svg, { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';

/**
 * Both palettes need the same keys, because the component destructures one or the other without
 * knowing which it got.
 */
const colors = {
  new: { page: '#16171B', card: '#2B2F34', accent: '#BB80FF', text: '#7F8489', house: '#3F4144', tab: '#232429' },
  classic: { page: '#F3F4FA', card: '#FFFFFF', accent: '#676CC4', text: '#B9BCC8', house: '#DFE1F2', tab: '#FFFFFF' },
};

/** A small phone with the home page of one of the looks. */
export function LookPreview({ isNewUI, width }: { isNewUI: boolean; width: number }) {
  const { page, card, accent, text, house, tab } = isNewUI ? colors.new : colors.classic;
  // Gradient ids are looked up by name, and several previews can be mounted at once, so each
  // instance needs its own. The characters that useId adds around its counter are stripped because
  // they could break the url(#...) reference: an id of ":r1:" becomes "sky-r1".
  const id = `sky-${useId().replace(/\W/g, '')}`;
  // Height is twice the width, matching the box, so nothing is distorted: width 66 gives 132, a
  // scale of 0.55. The ring of radius 23 has a circumference of about 144.5; a dash of 96 with a
  // gap of 145 therefore paints one arc of two thirds, turned by -90 degrees to start at the top.
  // The two small cards start at 12 and 62 and end at 108, flush with the wide card below.
  return (
    <Svg width={width} height={width * 2} viewBox="0 0 120 240" fill="none" aria-hidden>
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={accent} stopOpacity={isNewUI ? 0.35 : 0.9} />
          <Stop offset="1" stopColor={accent} stopOpacity={isNewUI ? 0 : 0.5} />
        </LinearGradient>
      </Defs>
      <Rect x={1} y={1} width={118} height={238} rx={16} fill={page} stroke={isNewUI ? '#3F4144' : '#D5D7E4'} strokeWidth={2} />
      <Path d="M2 17 a15 15 0 0 1 15 -15 H103 a15 15 0 0 1 15 15 V92 H2 Z" fill={`url(#${id})`} />
      <Rect x={14} y={16} width={44} height={6} rx={3} fill={isNewUI ? '#fff' : page} />
      {isNewUI ? (
        <G>
          <Path d="M26 104 V72 L60 46 L94 72 V104 Z" fill={house} />
          <Path d="M20 76 L60 44 L100 76" stroke={accent} strokeWidth={3} strokeLinecap="round" strokeLinejoin="round" />
          <Path d="M60 104 V86 M60 86 L44 78 M60 86 L78 78" stroke={accent} strokeWidth={2} strokeDasharray="4 3" />
        </G>
      ) : (
        <G>
          <Circle cx={60} cy={72} r={30} fill={page} />
          <Circle cx={60} cy={72} r={23} stroke={accent} strokeWidth={5} strokeDasharray="96 145" transform="rotate(-90 60 72)" />
          <Rect x={48} y={68} width={24} height={7} rx={3.5} fill={accent} />
        </G>
      )}
      {[0, 1].map((column) => (
        <G key={column}>
          <Rect x={12 + column * 50} y={118} width={46} height={36} rx={7} fill={card} />
          <Rect x={19 + column * 50} y={126} width={20} height={4} rx={2} fill={text} />
          <Rect x={19 + column * 50} y={137} width={30} height={7} rx={3.5} fill={column ? text : accent} />
        </G>
      ))}
      <Rect x={12} y={162} width={96} height={42} rx={7} fill={card} />
      <Path d="M20 194 C30 174 38 196 50 182 S72 168 82 186 S94 178 100 176" stroke={accent} strokeWidth={2.5} strokeLinecap="round" />
      <Path d={`M2 212 H118 V224 a15 15 0 0 1 -15 15 H17 a15 15 0 0 1 -15 -15 Z`} fill={tab} />
      {[24, 48, 72, 96].map((x, place) => (
        <Circle key={x} cx={x} cy={225} r={4} fill={place ? text : accent} />
      ))}
    </Svg>
  );
}
