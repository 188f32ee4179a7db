/*
 * Draws the box and the sentence of the agreement side by side. It holds no state: the parent owns
 * isChecked, and a tap on the box or on the plain text reports the opposite value through
 * onCheckChange.
 */
import { StyleSheet, View } from 'react-native';
import { AgreementBox } from '../../ui/shared/AgreementBox';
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
  return (
    <View style={styles.line}>
      <AgreementBox isNew={isNew} isChecked={isChecked} label={agreementTexts().sentence} onPress={toggle} />
      <AgreementText isNew={isNew} onPressText={toggle} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
});
