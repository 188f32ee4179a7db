import { StyleSheet } from 'react-native';
import { CircleButton } from '../../ui/newui/CircleButton';
import { CustomIcon } from '../../ui/shared/icons/icons';
import type { ControlRight } from '../../ui/shared/rights/permissions';

type Props = { glyph: 'back' | 'edit' | 'share' | 'remove'; label: string; action?: ControlRight; onPress: () => void };

/** A round button over a picture or a map. It takes the room of its disc. */
export const GlassButton = ({ glyph, label, ...press }: Props) => (
  <CircleButton {...press} isTransparent accessibilityLabel={label} style={styles.disc}>
    <CustomIcon name={`icon_app_button_${glyph}`} size={22} color="#fff" />
  </CircleButton>
);

const styles = StyleSheet.create({ disc: { marginTop: -13, marginLeft: -13, marginRight: -9, marginBottom: -9 } });
