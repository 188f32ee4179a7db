/*
 * Shows a menu in a modal window, with a backdrop behind a box of items that the caller positions.
 * It keeps no state: mounting it opens it, and the caller takes it away in onClose, which the back
 * key, the backdrop and a chosen item share.
 */
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { Text } from '../../ui/look/Text';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { Backdrop } from '../../ui/shared/overlays/Backdrop';
import { ModalWindow } from '../../ui/shared/overlays/ModalWindow';

/**
 * The title is a translation key and also the React key, so titles must differ within a menu.
 * Without a color, icon and text are white.
 */
type Item = { icon: string; title: string; color?: string; onPress: () => void };
/**
 * As place comes after the box's own style, it can override more than the position.
 */
type Props = { items: Item[]; place: StyleProp<ViewStyle>; onClose: () => void };

/** What a long press opens. Any tap closes it, and so does the back key. */
export function ContextMenu({ items, place, onClose }: Props) {
  const { t } = useI18nFormat();
  return (
    <ModalWindow onRequestClose={onClose}>
      <Backdrop onPress={onClose} />
      <View style={[styles.box, place]}>
        {items.map(({ icon, title, color = '#fff', onPress }, index) => (
          <Pressable
            key={title}
            accessibilityRole="button"
            onPress={() => {
              // Closing is asked for first, so whatever the action opens comes after it.
              onClose();
              onPress();
            }}
            style={[styles.item, index > 0 && styles.divided]}
          >
            <CustomIcon name={icon} size={20} color={color} />
            <Text style={{ color }}>{t(title)}</Text>
          </Pressable>
        ))}
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  box: { position: 'absolute', minWidth: 166, borderRadius: 12, backgroundColor: '#323236', boxShadow: '0px 6px 20px rgba(0, 0, 0, 0.45)' },
  item: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 20, paddingVertical: 16 },
  divided: { borderTopWidth: 1, borderTopColor: AppTheme.newLineColor },
});
