import type { ReactNode } from 'react';
import { type LayoutChangeEvent, Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { FieldStyles } from './fieldStyles';

export type FieldLayout = 'vertical' | 'horizontal';

type Props = {
  layout?: FieldLayout;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** Draws the red star. */
  required?: boolean;
  /** Stands after the title. */
  labelEnd?: ReactNode;
  /** A finished text below the field. */
  error?: string;
  /** Whether the field has the border of a field in error. */
  marked?: boolean;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<ViewStyle>;
  boxStyle?: StyleProp<ViewStyle>;
  /** Makes the whole field one press target. */
  onPress?: () => void;
  disabled?: boolean;
  /** The field is a button of its own; otherwise a press only helps to reach the control inside. */
  isButton?: boolean;
  onLayout?: (event: LayoutChangeEvent) => void;
  /** Stands between the field and its error text. */
  below?: ReactNode;
  children: ReactNode;
};

/** Title, star, box and error text of a field. The controls draw only what stands in the box. */
export function FieldFrame({
  layout = 'vertical',
  title,
  titleStyle,
  required,
  labelEnd,
  error,
  marked = !!error,
  style,
  labelStyle,
  boxStyle,
  onPress,
  disabled,
  isButton = false,
  onLayout,
  below,
  children,
}: Props) {
  const horizontal = layout === 'horizontal';
  const content = (
    <>
      {!!title && (
        <View style={[horizontal ? FieldStyles.horizontalLabel : FieldStyles.verticalLabel, labelStyle]}>
          {required && <Text style={FieldStyles.required}>*</Text>}
          <Text style={[horizontal ? FieldStyles.label : FieldStyles.verticalLabelText, titleStyle]}>{title}</Text>
          {labelEnd}
        </View>
      )}
      <View
        style={[
          horizontal ? FieldStyles.horizontalFieldContent : FieldStyles.verticalFieldContent,
          horizontal && !title && styles.alone,
          !horizontal && marked && FieldStyles.errorBorder,
          boxStyle,
        ]}
      >
        {children}
      </View>
    </>
  );
  const container = [
    horizontal ? FieldStyles.horizontalFieldContainer : FieldStyles.verticalFieldContainer,
    horizontal && marked && FieldStyles.errorBorder,
    style,
  ];
  return (
    <View onLayout={onLayout}>
      {onPress ? (
        <Pressable
          accessible={isButton}
          accessibilityRole={isButton ? 'button' : undefined}
          tabIndex={isButton ? undefined : -1}
          disabled={disabled}
          onPress={onPress}
          style={container}
        >
          {content}
        </Pressable>
      ) : (
        <View style={container}>{content}</View>
      )}
      {below}
      {!!error && (
        <Text accessibilityLiveRegion="polite" style={FieldStyles.errorText}>
          {error}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ alone: { minHeight: 56 } });
