/*
 * Keeps the place, the pose and the drag offset of the floating button. An expanded button
 * collapses after three seconds; a drag suspends that, and the drop stores the new place and
 * expands the button, which starts the time again. The gesture is created once and hands its end
 * to drop, while press tells a real tap from the click that trails a drag.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, useWindowDimensions } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { StorageUtils } from '../../../base/storage';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { droppedAt, placeOf } from './place';

/**
 * aiFloatBtn holds the distance from the bottom and aiFloatBtnPosition the side.
 */
declare module '../../../base/storage' {
  interface StoredKeys {
    aiFloatBtn: true;
    aiFloatBtnPosition: true;
  }
}

const COLLAPSES_AFTER = 3000;
const DRAG_BEGINS = 5;

/** Where the floating entry stands, whether it has tucked itself away, and what a touch does to both. */
export function useFloating(open: () => void) {
  const window = useWindowDimensions();
  const [stored, setStored] = useState<{ side: unknown; bottom: unknown }>();
  const [pose, setPose] = useState<'expanded' | 'collapsed' | 'dragged'>('expanded');
  const [drag] = useState(() => new Animated.ValueXY());
  // A browser follows a drag with a click.
  const wasDragged = useRef(false);
  // Worked out at each render, so a resized window limits the place anew: a stored bottom of 700
  // becomes 650 at a height of 800.
  const place = stored && placeOf(stored.side, stored.bottom, window);

  useEffect(() => {
    // If either read fails, both values are undefined, and placeOf gives the right edge at 90.
    Promise.all([StorageUtils.get('aiFloatBtnPosition'), StorageUtils.get('aiFloatBtn')])
      .catch(() => [])
      .then(([side, bottom]) => setStored({ side, bottom }));
  }, []);

  useEffect(() => {
    if (pose !== 'expanded') return;
    const timer = setTimeout(setPose, COLLAPSES_AFTER, 'collapsed');
    return () => clearTimeout(timer);
  }, [pose]);

  // The gesture keeps the drop it got at the first render, so this must be a function that still
  // sees the current place and window.
  const { drop } = useHandlers({
    drop(fingerX: number, moved: { y: number }) {
      if (!place) return;
      const next = droppedAt(place, fingerX, moved.y, window);
      // The offset is cleared together with the move to the new place; otherwise the button would
      // stand off by the dragged distance.
      drag.setValue({ x: 0, y: 0 });
      setStored(next);
      setPose('expanded');
      StorageUtils.add('aiFloatBtn', next.bottom);
      StorageUtils.add('aiFloatBtnPosition', next.side);
    },
  });
  const [pan] = useState(() => {
    // The gesture's own translation counts only from where the drag was recognised.
    let down = { absoluteX: 0, absoluteY: 0 };
    const movedTo = ({ absoluteX, absoluteY }: typeof down) => ({ x: absoluteX - down.absoluteX, y: absoluteY - down.absoluteY });
    return Gesture.Pan()
      .runOnJS(true)
      .minDistance(DRAG_BEGINS)
      .onBegin((finger) => {
        down = finger;
        wasDragged.current = false;
      })
      .onStart(() => {
        wasDragged.current = true;
        setPose('dragged');
      })
      .onUpdate((finger) => drag.setValue(movedTo(finger)))
      .onEnd((finger) => drop(finger.absoluteX, movedTo(finger)));
  });

  const press = () => {
    // Clearing the flag swallows one click only, so the next tap counts.
    if (wasDragged.current) wasDragged.current = false;
    else if (pose === 'collapsed') setPose('expanded');
    else open();
  };
  return { place, isCollapsed: pose === 'collapsed', drag, pan, press };
}
