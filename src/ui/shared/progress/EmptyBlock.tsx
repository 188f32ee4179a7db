/*
 * Lays out a picture, a text and up to two buttons for a place without content, either as a plain
 * block or inside a Card. The caller decides what is said and done, while the look supplies the
 * default picture, the button component and the text style. Both forms share the same content and
 * differ only in what surrounds it.
 */
import type { ComponentType, ReactNode } from 'react';
import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../classic/Card';

export type EmptyProps = {
  text?: string;
  img?: ImageSourcePropType;
  /** Stands in place of the picture. */
  children?: ReactNode;
  buttonText?: string;
  /**
   * Has an effect only together with buttonText, as the first button is not drawn without it.
   */
  onPress?: () => void;
  /** Another button below. */
  more?: { title: string; onPress: () => void };
  isCard?: boolean;
  style?: StyleProp<ViewStyle>;
};

type ButtonProps = {
  title?: string;
  onPress?: () => void;
  width?: number;
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};
type Look = { picture: ReactNode; Button: ComponentType<ButtonProps>; textStyle: StyleProp<TextStyle> };

/** What a list or a page shows when it has nothing to show; each look brings its picture, its button and its text. */
export function EmptyBlock({
  text,
  img,
  children,
  buttonText,
  onPress,
  more,
  isCard = false,
  style,
  picture,
  Button,
  textStyle,
}: EmptyProps & Look) {
  const { t } = useI18nFormat();
  // Children win over img, and img over the look's picture; only null or undefined children give
  // way. An empty text falls back to the translated default, and an empty buttonText draws no
  // button. The second button does not depend on the first.
  const content = (
    <>
      {children ?? (img ? <Image source={img} style={styles.picture} /> : picture)}
      <Text style={[styles.text, textStyle]}>{text || t('noData')}</Text>
      {!!buttonText && (
        <Button title={buttonText} onPress={onPress} width={190} textStyle={styles.caption} containerStyle={styles.button} />
      )}
      {more && <Button {...more} width={190} textStyle={styles.caption} containerStyle={styles.button} />}
    </>
  );
  // The caller's style comes last in both forms, so it overrides the defaults of the outer
  // container.
  if (!isCard) return <View style={[styles.block, style]}>{content}</View>;
  return (
    <Card containerStyle={[styles.card, style]} contentStyle={styles.inCard}>
      {content}
    </Card>
  );
}

const styles = StyleSheet.create({
  block: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 16 },
  card: { flexGrow: 1, backgroundColor: '#ffffff', paddingVertical: 16, margin: 16, borderRadius: 8 },
  inCard: { height: '100%', alignItems: 'center', justifyContent: 'center' },
  picture: { width: 150, height: 150 },
  text: { marginTop: 16, textAlign: 'center' },
  caption: { fontSize: 14 },
  button: { marginTop: 25 },
});
