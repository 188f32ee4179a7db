/*
 * Draws the centreless text line for deleting and calls `onClick` on a press. No question is asked
 * here before the handler runs, so a screen that wants one has to ask it in its handler.
 */
import { Text, TouchableOpacity } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { myStyleSheet } from '../../../theme/style';
import { usePress } from '../../shared/press/usePress';

/** The line under a form that deletes what the form shows. */
export function FormDeleteLink({ onClick }: { onClick?: () => void }) {
  const { t } = useI18nFormat();
  const press = usePress(onClick);
  return (
    <TouchableOpacity accessibilityRole="button" activeOpacity={0.85} onPress={press} style={styles.link}>
      <Text style={styles.text}>{t('base.del')}</Text>
    </TouchableOpacity>
  );
}

const styles = myStyleSheet.create({
  link: { paddingTop: 36, paddingBottom: 8 },
  text: { fontSize: 16, lineHeight: 24, color: '#676CC4' },
});
