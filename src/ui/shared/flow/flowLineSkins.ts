/** The way of the power along the path: to its end ("toCenter"), to its start ("toSide"), or not at all. */
export type FlowDirection = 'toCenter' | 'toSide' | 'stop' | '';

/** The look of a line: the still track and the dash that runs on it. */
export type FlowLineSkin = {
  strokeWidth: number;
  trackColor: string;
  trackOpacity: number;
  dashColor: string;
  /** A soft light around the dash; 0 draws none. */
  glowOpacity: number;
  disabledColor: string;
};

export type FlowLineProps = {
  /** The drawing area; the line is clipped to it. */
  width: number;
  height: number;
  path: string;
  /** An SVG transform of the path, such as "rotate(180 50 62.5)". */
  transform?: string;
  direction: FlowDirection;
  /** Nothing flows here at all: the line is drawn grey and still. */
  disabled?: boolean;
  skin: FlowLineSkin;
};

export const DASH = 30;
export const PASS_MS = 4000;

/** For white cards: a faint track and a plain dash. */
export const classicFlowSkin = (dashColor: string, trackColor = dashColor): FlowLineSkin => ({
  strokeWidth: 3,
  trackColor,
  trackOpacity: 0.3,
  dashColor,
  glowOpacity: 0,
  disabledColor: 'rgba(150, 150, 150, 0.25)',
});

/** For dark pages: a thin track and a glowing dash. */
export const newFlowSkin = (dashColor: string): FlowLineSkin => ({
  strokeWidth: 2,
  trackColor: dashColor,
  trackOpacity: 0.25,
  dashColor,
  glowOpacity: 0.3,
  disabledColor: 'rgba(127, 132, 137, 0.35)',
});

/** How far the dash pattern moves in one pass: one period, so that passes join without a jump. */
export const dashShift = (direction: FlowDirection, length: number) => {
  if (direction === 'toCenter') return -(length + DASH);
  return direction === 'toSide' ? length + DASH : 0;
};
