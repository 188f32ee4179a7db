import { Pressable, StyleSheet, View } from 'react-native';
import { AppTheme } from '../../theme';
import { CheckGlyph } from '../../ui/shared/icons/glyphs';
import { AgreementText } from './AgreementText';
import { agreementTexts } from './agreement';

interface Props {
  isChecked: boolean;
  onCheckChange: (isChecked: boolean) => void;
  isNew?: boolean;
}

/** Box and sentence by which the user agrees to the terms and the privacy policy. */
export function AgreementLine({ isChecked, onCheckChange, isNew }: Props) {
  const toggle = () => onCheckChange(!isChecked);
  const color = isNew ? AppTheme.newButtonColor : AppTheme.buttonColor;
  return (
    <View style={styles.line}>
      <Pressable
        role="checkbox"
        aria-checked={isChecked}
        accessibilityLabel={agreementTexts().sentence}
        hitSlop={14}
        onPress={toggle}
        style={[styles.box, isNew && styles.newBox, isChecked && { backgroundColor: color, borderColor: color }]}
      >
        {isChecked && <CheckGlyph size={14} color="#fff" />}
      </Pressable>
      <AgreementText isNew={isNew} onPressText={toggle} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  box: {
    width: 16,
    height: 16,
    marginTop: 2,
    borderRadius: 2,
    borderWidth: 1,
    borderColor: '#969696',
    backgroundColor: '#fff',
    alignItems: 'center',
    justifyContent: 'center',
  },
  newBox: { backgroundColor: 'transparent', borderRadius: 4, borderColor: '#7F8489' },
});
