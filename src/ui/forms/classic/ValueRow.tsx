import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { ChevronRightGlyph } from '../../shared/icons/glyphs';
import { type ItemProps, ItemRow } from './ItemRow';
import { type RowKind, type RowState, rowLook } from './rowLook';

type Props = ItemProps & {
  kind: RowKind;
  states?: (RowState | false)[];
  /** What is shown as the value. */
  text: string;
  /** The row shows its value line; else only its title. */
  isShowing: boolean;
  isGreyed?: boolean;
  placeholder?: string;
  suffix?: ReactNode;
  infoTitle?: string;
  own?: string | null;
  onPress?: () => void;
  lines?: number;
};

/** The arrow at the end of rows that lead somewhere. */
export const RowArrow = ({ layout }: { layout?: string }) => (
  <ChevronRightGlyph size={18} color={layout === 'compact' ? '#111111' : '#969696'} />
);

/** A row of a classic form whose value is chosen elsewhere: on a page, in a list or on a wheel. */
export function ValueRow({ text, isShowing, isGreyed = false, placeholder, suffix, infoTitle, states = [], lines = 1, ...row }: Props) {
  const look = rowLook(row.kind, [isShowing && 'show-text', ...states, row.layout === 'compact' && 'compact']);
  return (
    <ItemRow
      {...row}
      states={[isShowing && 'show-text', ...states]}
      info={{ title: infoTitle }}
      isButton
      end={(!isShowing && placeholder) || suffix}
    >
      {isShowing && (
        <Text numberOfLines={lines} style={[look('value'), isGreyed && styles.greyed]}>
          {text}
        </Text>
      )}
    </ItemRow>
  );
}

const styles = StyleSheet.create({ greyed: { color: '#969696' } });
