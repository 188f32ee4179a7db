/*
 * Shows a value, or a translated hint while there is none, inside the shared field frame with an
 * arrow at the end. It edits nothing itself: a press goes through the frame to `onPress`, and the
 * caller passes the new `text` once something is chosen.
 */
import { type LayoutChangeEvent, type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { CustomIcon } from '../../shared/icons/icons';
import { hasRequiredRule } from '../rules/fieldRules';
import type { FormRule } from '../rules/types';
import { FieldFrame, type FieldLayout } from './FieldFrame';

export type ValueFieldProps = {
  title?: string;
  rules?: FormRule[];
  /**
   * Governs the star alone; the star also needs a rule with `required`, and the rules themselves
   * are not run here.
   */
  showRedStarForRequired?: boolean;
  layout?: FieldLayout;
  /** A translation key, shown while there is no value. */
  placeholder?: string;
  error?: string;
  disabled?: boolean;
};

type Props = ValueFieldProps & {
  /** What is shown as the value. */
  text?: string;
  textStyle?: StyleProp<TextStyle>;
  /**
   * Decides whether the frame is disabled: it is set after `{...frame}` and so replaces a
   * `disabled` that came with the spread.
   */
  isLocked?: boolean;
  onPress: () => void;
  onLayout?: (event: LayoutChangeEvent) => void;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<ViewStyle>;
  boxStyle?: StyleProp<ViewStyle>;
};

/** A field whose value is chosen elsewhere: on a page, in a list or on a wheel. */
export function ValueField({
  title,
  rules,
  showRedStarForRequired = true,
  layout,
  placeholder = '',
  error,
  text,
  textStyle,
  isLocked = false,
  ...frame
}: Props) {
  const { t } = useI18nFormat();
  // Only the vertical layout turns a chosen value white; in the horizontal one it is right-aligned
  // and keeps the label colour.
  const isHorizontal = layout === 'horizontal';
  return (
    <FieldFrame
      {...frame}
      layout={layout}
      title={title}
      required={showRedStarForRequired && hasRequiredRule(rules)}
      error={error}
      disabled={isLocked}
      isButton
    >
      <Text numberOfLines={1} style={[styles.text, isHorizontal && styles.right, !!text && !isHorizontal && styles.chosen, textStyle]}>
        {text || t(placeholder)}
      </Text>
      <CustomIcon name="icon_app_arrow" size={20} color={AppTheme.newLabelColor} />
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  text: { flex: 1, fontSize: 14, color: AppTheme.newLabelColor },
  right: { textAlign: 'right' },
  chosen: { color: '#fff' },
});
