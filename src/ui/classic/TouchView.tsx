import type { ReactNode } from 'react';
import { type StyleProp, TouchableOpacity, type TouchableOpacityProps, View, type ViewStyle } from 'react-native';
import { usePressGuard } from '../shared/press/pressGuard';

type Props = Omit<TouchableOpacityProps, 'onPress' | 'style'> & {
  children?: ReactNode;
  onPress?: () => void;
  /** Drops a second press within a second. */
  preQuickClick?: boolean;
  /** Style of the pressable area. */
  contentStyle?: StyleProp<ViewStyle>;
  /** Style of the inner view. */
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A pressable area around any content. */
export function TouchView({ children, onPress, preQuickClick = true, contentStyle, style, containerStyle: _unused, ...rest }: Props) {
  const guard = usePressGuard();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.85}
      {...rest}
      onPress={() => guard(onPress, preQuickClick)}
      style={contentStyle}
    >
      <View style={style}>{children}</View>
    </TouchableOpacity>
  );
}
