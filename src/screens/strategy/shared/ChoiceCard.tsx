/*
 * Draws one selectable card whose whole surface is a radio button, in the classic or the new look.
 * A pressable fills the card beneath the texts, and the texts let touches fall through to it,
 * while `help` and `children` stay outside it and keep their own presses. Callers can replace the
 * heading, body or mark and still get the same selection and accessibility behaviour from `title`,
 * `description` and `isSelected`.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/look/Card';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { SingleCheckedImage, SingleUncheckedImage } from '../../../ui/newui/selectionMarks';
import { CheckGlyph } from '../../../ui/shared/icons/glyphs';

type Props = {
  title: string;
  description?: string;
  isSelected: boolean;
  disabled?: boolean;
  onSelect: () => void;
  /** Of a selected classic card. */
  accent?: string;
  /**
   * A selected classic card gets a tinted background instead of a coloured border.
   */
  isTinted?: boolean;
  /** In place of the plain title, description and mark. */
  heading?: ReactNode;
  /**
   * Once this is given, `description` is no longer read out as the hint, and the body itself is
   * left open to screen readers.
   */
  body?: ReactNode;
  mark?: ReactNode;
  /** Behind the title; it takes its own presses. */
  help?: ReactNode;
  /** Below the description; they take their own presses. */
  children?: ReactNode;
};

/** One of several choices, with what it means. */
export function ChoiceCard({ title, description, isSelected, disabled, onSelect, isTinted, help, children, ...own }: Props) {
  const colors = useColors();
  const isNew = useLook() === 'new';
  const accent = own.accent ?? colors.accent;
  // Only the classic look colours the border and texts of a selected card; the new look shows the
  // choice by its radio image alone.
  const isLit = isSelected && !isNew;
  const Radio = isSelected ? SingleCheckedImage : SingleUncheckedImage;
  // An unselected classic card has no mark, but `minWidth` in the mark's style still keeps its
  // place.
  const mark = isNew ? <Radio style={styles.radio} /> : isSelected && <CheckGlyph size={20} color={accent} />;
  const lit = isTinted ? { backgroundColor: AppTheme.selectSiteBgColor } : { borderColor: accent };
  return (
    <Card contentStyle={[styles.card, isLit && lit]}>
      {/* Below the texts, so that the buttons on the card are none inside of another. */}
      <Pressable
        accessibilityRole="radio"
        accessibilityLabel={title}
        accessibilityHint={own.body ? undefined : description}
        aria-checked={isSelected}
        aria-disabled={disabled}
        disabled={disabled}
        onPress={onSelect}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.head}>
        <View importantForAccessibility="no-hide-descendants" style={styles.title}>
          {own.heading ?? (
            <Text kind="title" style={isLit && { color: accent }}>
              {title}
            </Text>
          )}
        </View>
        {help}
        <View style={styles.mark}>{own.mark ?? mark}</View>
      </View>
      {!!(own.body ?? description) && (
        <View importantForAccessibility={own.body ? 'auto' : 'no-hide-descendants'} style={styles.body}>
          {own.body ?? (
            <Text kind="label" style={isLit && { color: accent }}>
              {description}
            </Text>
          )}
        </View>
      )}
      {children}
    </Card>
  );
}

/**
 * The transparent border keeps the card's size the same when it lights up. `box-none` on the head
 * lets touches between its items reach the pressable below, yet leaves `help` touchable.
 */
const styles = StyleSheet.create({
  card: { borderWidth: 1, borderColor: 'transparent', borderRadius: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6, pointerEvents: 'box-none' },
  title: { flexShrink: 1, pointerEvents: 'none' },
  mark: { marginLeft: 'auto', minWidth: 22, pointerEvents: 'none' },
  radio: { margin: -18 },
  body: { marginTop: 8, pointerEvents: 'none' },
});
