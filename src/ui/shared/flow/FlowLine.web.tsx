/*
 * Draws the same track, glow and dash as plain SVG for the browser, where a CSS animation moves
 * the dash and no script runs per frame. The direction is also written to data-flow, with "stop"
 * for a disabled line.
 */
import { type CSSProperties, memo, useMemo } from 'react';
import { DASH, dashShift, type FlowLineProps, PASS_MS } from './flowLineSkins';
import { pathLength } from './pathLength';

/**
 * One rule serves lines of any length, because each dash brings its own distance in --flow-shift.
 */
const MOTION = '@keyframes flow-line { from { stroke-dashoffset: 0 } to { stroke-dashoffset: var(--flow-shift) } }';

/** A line on which one dash runs the way of the power, moved by the browser itself. */
export const FlowLine = memo(function FlowLine({ width, height, path, transform, direction, disabled, skin }: FlowLineProps) {
  const length = useMemo(() => pathLength(path), [path]);
  const isRunning = !disabled && direction !== 'stop';
  const shift = dashShift(direction, length);
  const line = { d: path, transform, fill: 'none', strokeWidth: skin.strokeWidth };
  // The cast is needed since CSSProperties does not know custom properties. Without a shift the
  // animation is left out.
  const motion = { '--flow-shift': `${shift}px`, animation: shift ? `flow-line ${PASS_MS}ms linear infinite` : undefined } as CSSProperties;
  const dash = { ...line, stroke: skin.dashColor, strokeLinecap: 'round' as const, strokeDasharray: `${DASH} ${length}`, style: motion };
  return (
    <svg
      width={width}
      height={height}
      style={{ overflow: 'hidden', pointerEvents: 'none' }}
      aria-hidden
      data-flow={disabled ? 'stop' : direction}
    >
      <style href="flow-line" precedence="default">
        {MOTION}
      </style>
      <path {...line} stroke={disabled ? skin.disabledColor : skin.trackColor} strokeOpacity={disabled ? 1 : skin.trackOpacity} />
      {isRunning && skin.glowOpacity > 0 && <path {...dash} strokeWidth={skin.strokeWidth * 3} strokeOpacity={skin.glowOpacity} />}
      {isRunning && <path {...dash} />}
    </svg>
  );
});
