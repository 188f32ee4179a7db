import { type ComponentProps, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';

/**
 * The box around a list's row. Its size is reported a moment after it was measured; when the list has become shorter meanwhile,
 * FlashList throws for the row that is gone. So a report goes to the row that the box holds now, or to nobody.
 */
export function ListCell({ onLayout, index: _index, ...view }: ComponentProps<typeof View> & { index: number }) {
  const current = useRef(onLayout);
  useLayoutEffect(() => {
    current.current = onLayout;
    return () => {
      current.current = undefined;
    };
  }, [onLayout]);
  return <View {...view} onLayout={(event) => current.current?.(event)} />;
}
