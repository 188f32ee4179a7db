/*
 * Draws the agreement sentence with the terms and the privacy policy as links. cutAtPhrases splits
 * the sentence, and a part that carries a page becomes a link while the rest stays plain text. A
 * tap on a link calls onOpen and then navigates; a tap elsewhere in the sentence calls
 * onPressText.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { cutAtPhrases } from '../../base/phrases';
import type { Navigation } from '../../base/routes';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { agreementTexts } from './agreement';

interface Props {
  isNew?: boolean;
  /** A document is about to cover the page. */
  onOpen?: () => void;
  onPressText?: () => void;
}

const routes = { terms: '/login/terms', privacy: '/login/privacyPolicy' } as const;

/** "I agree to ..." with the two documents as links. */
export function AgreementText({ isNew = false, onOpen, onPressText }: Props) {
  useI18nFormat(); // draws anew in another language
  const navigation = useNavigation<Navigation>();
  const { sentence, terms, privacy } = agreementTexts();

  const open = (page: 'terms' | 'privacy') => {
    onOpen?.();
    navigation.navigate(routes[page], isNew ? { isNewUI: true } : undefined);
  };

  return (
    <View style={styles.line}>
      <Text style={[styles.text, { color: isNew ? AppTheme.newDescColor : '#646464' }]} onPress={onPressText}>
        {cutAtPhrases(sentence, { terms, privacy }).map(({ text, page }, place) =>
          page ? (
            <Text
              // biome-ignore lint/suspicious/noArrayIndexKey: a phrase may stand in the sentence twice
              key={place}
              role="link"
              style={{ color: isNew ? AppTheme.newButtonColor : AppTheme.buttonColor }}
              onPress={(event) => {
                // Where presses bubble, as on the web, the outer text would also get this one and
                // call onPressText, which flips the box in AgreementLine. The optional call allows
                // for events without this method.
                event?.stopPropagation?.();
                open(page);
              }}
            >
              {text}
            </Text>
          ) : (
            text
          ),
        )}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexShrink: 1 },
  text: { fontSize: 12, lineHeight: 20 },
});
