/*
 * Draws a round icon button by absolute placement inside a square box. `measures` gives the box,
 * icon offset and disc size, from which the disc is centred behind the icon; `LOOKS` supplies the
 * colours. The picture is then put in a plain view or, with `onPress`, in a touchable that applies
 * the permission.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ComponentProps, ReactNode } from 'react';
import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { ControlRight } from '../shared/rights/permissions';
import { TouchWithRoleControl } from '../shared/rights/roleControls';
import { type Colors, DOWN } from './gradient';

type Props = Omit<ComponentProps<typeof TouchWithRoleControl>, 'children' | 'style'> & {
  /** The permission key that governs the press; `action` wins over it. */
  permission?: ControlRight;
  disabled?: boolean;
  /**
   * Matters for a button without `onPress`; a disabled one with `onPress` gets the mask
   * regardless.
   */
  showDisableMask?: boolean;
  isDanger?: boolean;
  isTransparent?: boolean;
  isMainColor?: boolean;
  /** Side of a main-colour button. */
  size?: number;
  /** Distance of the icon from the top left corner of a main-colour button. */
  offset?: number;
  /**
   * Replaces the drawn disc with a picture that fills the box.
   */
  bgSource?: ImageSourcePropType;
  inner?: ReactNode;
  children?: ReactNode;
  icon?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

type Look = { ring: Colors; face: Colors };
const LOOKS: Record<'normal' | 'danger' | 'transparent' | 'main', Look> = {
  normal: { ring: ['#565961', '#26272B'], face: ['#303238', '#24262A'] },
  danger: { ring: ['#FF8C77', '#AE3728'], face: ['#E2523E', '#A93425'] },
  transparent: { ring: ['rgba(255,255,255,0.32)', 'rgba(255,255,255,0.06)'], face: ['rgba(34,36,41,0.72)', 'rgba(34,36,41,0.5)'] },
  main: { ring: ['#D9B8FF', '#7F4DCC'], face: ['#A66BEF', '#674DA1'] },
};
const ICON = 36;

/**
 * A main-colour button of the default 72 gets a disc of 60 (60.48 rounded). The fixed sizes give
 * 66 with offset 17 and disc 44, or 91 with offset 24 and disc 48.
 */
function measures({ isTransparent, isMainColor, size, offset = 18 }: Props) {
  if (!isTransparent && isMainColor) {
    const side = size || 72;
    return { side, offset, disc: Math.round(side * 0.84) };
  }
  const side = isTransparent ? 66 : 91;
  return { side, offset: Math.round(side * 0.26), disc: isTransparent ? 44 : 48 };
}

/** A round button with an icon. Without `onPress` it is only a picture. */
export function CircleButton(props: Props) {
  // `size` and `offset` are taken out here just to keep them from reaching the touchable through
  // `touch`.
  const {
    permission,
    disabled = false,
    showDisableMask = true,
    isDanger,
    isTransparent,
    isMainColor,
    size: _size,
    offset: _offset,
    bgSource,
    inner,
    children,
    icon,
    style,
    onPress,
    ...touch
  } = props;
  const { side, offset, disc } = measures(props);
  // Danger wins over transparent, and transparent over main. `measures` ignores danger, so a
  // main-colour danger button keeps its main size.
  const look = isDanger ? 'danger' : isTransparent ? 'transparent' : isMainColor ? 'main' : 'normal';
  // Puts the disc's centre on the icon's centre: offset 18 and disc 60 give 18 + 18 - 30 = 6.
  const place = offset + ICON / 2 - disc / 2;
  const round = { left: place, top: place, width: disc, height: disc, borderRadius: disc / 2 };
  const box = [{ width: side, height: side }, style];

  const picture = (
    <>
      {bgSource ? (
        <Image source={bgSource} resizeMode="contain" style={{ width: side, height: side }} />
      ) : (
        <LinearGradient colors={LOOKS[look].ring} {...DOWN} style={[styles.disc, look !== 'transparent' && styles.shadow, round]}>
          <LinearGradient colors={LOOKS[look].face} {...DOWN} style={[styles.face, { borderRadius: disc / 2 }]} />
        </LinearGradient>
      )}
      <View style={[styles.icon, { left: offset, top: offset }]}>{inner ?? children ?? icon}</View>
      {disabled && (onPress || showDisableMask) && <View style={[styles.mask, round]} />}
    </>
  );
  if (!onPress) return <View style={box}>{picture}</View>;
  // A disabled button stays mounted and swallows the press itself. `touch` is spread last, so an
  // `action` in it replaces `permission`.
  return (
    <TouchWithRoleControl
      action={permission}
      activeOpacity={disabled ? 1 : 0.85}
      aria-disabled={disabled}
      onPress={() => !disabled && onPress()}
      style={box}
      {...touch}
    >
      {picture}
    </TouchWithRoleControl>
  );
}

const styles = StyleSheet.create({
  disc: { position: 'absolute', padding: 1 },
  shadow: { boxShadow: '2px 6px 12px rgba(0, 0, 0, 0.45)' },
  face: { flex: 1 },
  icon: { position: 'absolute', width: ICON, height: ICON, alignItems: 'center', justifyContent: 'center' },
  mask: { position: 'absolute', backgroundColor: 'rgba(0,0,0,0.25)', pointerEvents: 'none' },
});
