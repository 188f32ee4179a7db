import { useEffect, useRef, useState } from 'react';
import { Animated, PanResponder, type PanResponderGestureState, useWindowDimensions } from 'react-native';
import { StorageUtils } from '../../../base/storage';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { droppedAt, placeOf } from './place';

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
  const place = stored && placeOf(stored.side, stored.bottom, window);

  useEffect(() => {
    Promise.all([StorageUtils.get('aiFloatBtnPosition'), StorageUtils.get('aiFloatBtn')])
      .catch(() => [])
      .then(([side, bottom]) => setStored({ side, bottom }));
  }, []);

  useEffect(() => {
    if (pose !== 'expanded') return;
    const timer = setTimeout(setPose, COLLAPSES_AFTER, 'collapsed');
    return () => clearTimeout(timer);
  }, [pose]);

  const { drop } = useHandlers({
    drop(gesture: PanResponderGestureState) {
      if (!place) return;
      const next = droppedAt(place, gesture, window);
      drag.setValue({ x: 0, y: 0 });
      setStored(next);
      setPose('expanded');
      StorageUtils.add('aiFloatBtn', next.bottom);
      StorageUtils.add('aiFloatBtnPosition', next.side);
    },
  });
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponderCapture: () => {
        wasDragged.current = false;
        return false;
      },
      onMoveShouldSetPanResponderCapture: (_event, { dx, dy }) => Math.max(Math.abs(dx), Math.abs(dy)) > DRAG_BEGINS,
      onPanResponderGrant: () => {
        wasDragged.current = true;
        setPose('dragged');
      },
      onPanResponderMove: (_event, { dx, dy }) => drag.setValue({ x: dx, y: dy }),
      onPanResponderTerminationRequest: () => false,
      onPanResponderRelease: (_event, gesture) => drop(gesture),
      onPanResponderTerminate: (_event, gesture) => drop(gesture),
    }),
  );

  const press = () => {
    if (wasDragged.current) wasDragged.current = false;
    else if (pose === 'collapsed') setPose('expanded');
    else open();
  };
  return { place, isCollapsed: pose === 'collapsed', drag, panHandlers, press };
}
