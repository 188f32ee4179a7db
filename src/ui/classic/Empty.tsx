import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { Card } from './Card';
import { SvgEmptyDataDevice } from './SvgEmptyDataDevice';
import { TButton } from './TButton';

type Props = {
  text?: string;
  img?: ImageSourcePropType;
  /** Drawn in place of the picture. */
  children?: ReactNode;
  buttonText?: string;
  onPress?: () => void;
  isCard?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** What a page shows when it has nothing to show. */
export function Empty({ text, img, children, buttonText, onPress, isCard = false, style }: Props) {
  const { t } = useI18nFormat();
  const picture = img ? <Image source={img} style={styles.picture} /> : <SvgEmptyDataDevice width={150} height={150} />;
  const content = (
    <>
      {children ?? picture}
      <Text style={styles.text}>{text || t('noData')}</Text>
      {!!buttonText && (
        <TButton title={buttonText} onPress={onPress} width={190} textStyle={styles.caption} containerStyle={styles.button} />
      )}
    </>
  );
  if (!isCard) return <View style={[styles.block, style]}>{content}</View>;
  return (
    <Card containerStyle={[styles.card, style]} contentStyle={styles.inCard}>
      {content}
    </Card>
  );
}

const styles = StyleSheet.create({
  block: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 16 },
  card: { flexGrow: 1, backgroundColor: '#ffffff', paddingVertical: 16, margin: 16, borderRadius: 8 },
  inCard: { height: '100%', alignItems: 'center', justifyContent: 'center' },
  picture: { width: 150, height: 150 },
  text: { marginTop: 16, fontSize: AppTheme.sFontSize, color: AppTheme.labelColor, textAlign: 'center' },
  caption: { fontSize: 14 },
  button: { marginTop: 25 },
});
