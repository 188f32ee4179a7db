import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { EmptyBox } from '../../assets/images/EmptyPictures';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { Card } from '../classic/Card';
import { TButton } from './TButton';

type Props = {
  text?: string;
  img?: ImageSourcePropType;
  /** Stands in place of the picture. */
  children?: ReactNode;
  buttonText?: string;
  onPress?: () => void;
  isCard?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** What a list or a page shows when it has nothing to show. */
export function Empty({ text, img, children, buttonText, onPress, isCard = false, style }: Props) {
  const { t } = useI18nFormat();
  const content = (
    <>
      {children ?? (img ? <Image source={img} style={styles.picture} /> : <EmptyBox size={150} dark={!isCard} />)}
      <Text style={styles.text}>{text || t('noData')}</Text>
      {!!buttonText && (
        <TButton title={buttonText} onPress={onPress} width={190} textStyle={styles.buttonText} containerStyle={styles.button} />
      )}
    </>
  );
  if (!isCard) return <View style={[styles.block, style]}>{content}</View>;
  return (
    <Card containerStyle={[styles.card, style]} contentStyle={styles.cardContent}>
      {content}
    </Card>
  );
}

const styles = StyleSheet.create({
  block: { flexGrow: 1, height: '100%', alignItems: 'center', justifyContent: 'center', padding: 16 },
  card: { flexGrow: 1, margin: 16, paddingVertical: 16, borderRadius: 8, backgroundColor: '#fff' },
  cardContent: { height: '100%', alignItems: 'center', justifyContent: 'center' },
  picture: { width: 150, height: 150 },
  text: { marginTop: 16, color: AppTheme.newLabelColor, fontSize: 14, fontWeight: 'normal', textAlign: 'center' },
  button: { marginTop: 25 },
  buttonText: { fontSize: 14 },
});
