/*
 * Maps a charging mode's code to its colours and icons, and draws the mark in either look.
 */
import { StyleSheet, View } from 'react-native';
import { useLook } from '../../../ui/look/look';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { GREEN } from '../model';

/**
 * `glow` is a bare RGB triple, so that a caller can put it into `rgba()` with its own opacity.
 */
const fast = { color: '#7A9FFF', disc: '#E6EDFF', icon: 'icon_app_EVfast_24', newIcon: 'icon_app_fast', glow: '23, 152, 249' };
const green = { color: '#98DA85', disc: '#E5F2E1', icon: 'icon_app_EVgreen_24', newIcon: 'icon_app_green', glow: '96, 181, 72' };
/**
 * Any code but `GREEN` gets the fast skin, even NaN.
 */
export const skinOf = (code: number) => (code === GREEN ? green : fast);

/** The mark of a mode's code. */
export function ChargeModeBadge({ mode, size = 58, disabled }: { mode?: number | null; size?: number; disabled?: boolean }) {
  // Null becomes 0 and undefined becomes NaN; neither passes `code > 0`.
  const code = Number(mode);
  const { color, disc, icon, newIcon } = skinOf(code);
  // Without a mode the new look keeps an invisible icon, which holds its space.
  if (useLook() === 'new') return <CustomIcon name={newIcon} size={24} color={color} style={!(code > 0) && styles.unseen} />;
  if (!(code > 0)) return null;
  return (
    <View style={[styles.disc, { width: size, height: size, borderRadius: size / 2, backgroundColor: disabled ? '#CACACA' : disc }]}>
      <CustomIcon name={icon} size={size === 58 ? 26 : 10} color={disabled ? '#fff' : color} />
    </View>
  );
}

const styles = StyleSheet.create({ disc: { alignItems: 'center', justifyContent: 'center' }, unseen: { opacity: 0 } });
