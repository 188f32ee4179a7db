/*
 * Keeps a wheel position of its own while the user scrolls and reports it, with `type`, only when
 * the modal is confirmed. A changed `index` from the caller replaces that position.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Wheel } from '../shared/dates/Wheel';
import { ConfirmModalBottom } from './ConfirmModalBottom';

type Props = {
  visible: boolean;
  options: readonly string[];
  /** The position to show; -1 keeps the present one. */
  index?: number;
  /** Handed back with the choice. */
  type?: string;
  onChange?: (position: number, type: string) => void;
  onCancel?: () => void;
};

/**
 * Five rows show at once, 280 high; the band starts at 112, behind the middle row.
 */
const ROW = 56;

/** Chooses one text of a list on a wheel. */
export function ScrollPicker({ visible, options, index = 0, type = '', onChange, onCancel }: Props) {
  const [held, setHeld] = useState({ index, position: Math.max(0, index) });
  // Setting state while rendering makes React render again at once, before the old position is
  // shown. From index 2, scrolling to 5 holds 5; a new index of -1 keeps 5, and 3 then moves to 3.
  if (held.index !== index) setHeld({ index, position: index === -1 ? held.position : index });
  return (
    <ConfirmModalBottom visible={visible} onCancel={onCancel} onConfirm={() => onChange?.(held.position, type)}>
      <View style={styles.wheel}>
        <View style={styles.band} />
        <Wheel
          items={options}
          index={held.position}
          onChange={(position) => setHeld({ index, position })}
          itemHeight={ROW}
          height={ROW * 5}
          itemStyle={(distance) => [styles.text, distance > 0 && { opacity: distance > 1 ? 0.2 : 0.5 }]}
        />
      </View>
    </ConfirmModalBottom>
  );
}

const styles = StyleSheet.create({
  wheel: { height: ROW * 5 },
  band: { position: 'absolute', left: 0, right: 0, top: ROW * 2, height: ROW, borderRadius: 12, backgroundColor: '#18191B' },
  text: { color: '#fff', fontSize: 22, fontWeight: 'bold' },
});
