/*
 * Provides the tile used for found devices and for kinds to add by hand, and the grid that holds
 * them. The kind selects an entry of `DeviceTypeValue`, which carries an image for the new look
 * and an icon for the classic one.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { DeviceTypeValue } from '../../../device/identity/deviceLook';
import { AppTheme } from '../../../theme';
import { lookStyles } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';

type Props = { kind?: string; title: string; subtitle?: string; disabled?: boolean; onPress: () => void };

/**
 * Worked out once on load, as it depends on the theme and not on the look.
 */
const GLYPH_COLOR = AppTheme.headerKey === 'CRV' ? AppTheme.buttonColor : '#5191DB';

/** A device in reach, or a kind of device. */
export function Tile({ kind = '', title, subtitle, disabled, onPress }: Props) {
  const styles = useStyles();
  const isNew = useLook() === 'new';
  // A kind without an entry draws nothing, but its box of 56 by 56 stays, so titles in a row still
  // line up.
  const picture = DeviceTypeValue[kind];
  return (
    <TouchableOpacity accessibilityRole="button" accessibilityLabel={title} disabled={disabled} onPress={onPress} style={styles.tile}>
      <View style={styles.picture}>
        {picture && isNew && <Image source={picture.image} resizeMode="contain" style={styles.picture} />}
        {picture && !isNew && <CustomIcon name={picture.icon} size={56} color={GLYPH_COLOR} />}
      </View>
      <Text numberOfLines={2} style={styles.title}>
        {title}
      </Text>
      {!!subtitle && (
        <Text kind="hint" numberOfLines={2}>
          {subtitle}
        </Text>
      )}
    </TouchableOpacity>
  );
}

export const Tiles = ({ children }: { children: ReactNode }) => <View style={plain.tiles}>{children}</View>;

/**
 * Tiles are 48% wide, so two fit in a row and `space-between` leaves 4% between them. An odd last
 * tile stands at the start of its row.
 */
const plain = StyleSheet.create({ tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 12 } });

const useStyles = lookStyles((colors, look) => ({
  tile: {
    width: '48%',
    alignItems: 'center',
    paddingVertical: 14,
    paddingHorizontal: 4,
    borderRadius: look === 'new' ? 16 : 8,
    backgroundColor: look === 'new' ? colors.card : colors.page,
  },
  picture: { width: 56, height: 56 },
  title: { marginTop: 8, fontSize: 13, textAlign: 'center' },
}));
