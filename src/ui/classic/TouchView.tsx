import type { ReactNode } from 'react';
import { type StyleProp, TouchableOpacity, type TouchableOpacityProps, View, type ViewStyle } from 'react-native';
import { usePress } from '../shared/press/usePress';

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
  const press = usePress(onPress, { disabled: rest.disabled, guarded: preQuickClick });
  return (
    <TouchableOpacity accessibilityRole="button" activeOpacity={0.85} {...rest} onPress={press} style={contentStyle}>
      <View style={style}>{children}</View>
    </TouchableOpacity>
  );
}
