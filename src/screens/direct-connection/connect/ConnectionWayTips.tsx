/*
 * Shows two cards of static help: what each way of connecting means, and how the label on the
 * communication stick tells which way applies. The texts come from translation keys, and the two
 * stick pictures differ only in whether a barcode is drawn.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/classic/Card';
import { StickPicture } from './pictures';

/**
 * Pairs of a heading key and a text key. They are translated at render, where t is available. The
 * heading also serves as the React key, so it must not occur twice.
 */
const ways = [
  ['Scan', 'direct.scan.tips1'],
  ['direct.WLAN.connection', 'direct.scan.tips2'],
  ['direct.bluetooth.connection', 'direct.scan.tips3'],
];

/** Explains the three ways to a device, and how to tell which one it needs. */
export default function ConnectionWayTips() {
  const { t } = useI18nFormat();
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.end}>
      <Card containerStyle={styles.first} contentStyle={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('directConnection.Connectways')}
        </Text>
        {ways.map(([heading, text]) => (
          <View key={heading}>
            <Text style={styles.heading}>{t(heading)}</Text>
            <Text style={styles.text}>{t(text)}</Text>
          </View>
        ))}
      </Card>
      <Card containerStyle={styles.second} contentStyle={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('directConnection.ConnectWayJudge')}
        </Text>
        <Text style={styles.text}>{t('directConnection.CheckBarcode')}</Text>
        <Text style={styles.text}>{t('directConnection.NoBarcodeTips')}</Text>
        <View style={styles.picture}>
          <StickPicture hasBarcode={false} />
        </View>
        <Text style={styles.text}>{t('directConnection.HasBarcodeTips')}</Text>
        <View style={[styles.picture, styles.last]}>
          <StickPicture hasBarcode />
        </View>
      </Card>
    </ScrollView>
  );
}

/**
 * The picture's vertical margin of 12 adds to the content gap of 12, leaving 24 between a text and
 * its picture. The last picture drops its bottom margin so that it doesn't add to the card's own
 * spacing.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppTheme.bgColor },
  end: { paddingBottom: 32 },
  first: { margin: 16 },
  second: { marginHorizontal: 16 },
  content: { gap: 12 },
  title: { fontSize: 16, fontWeight: 'bold', color: '#111111' },
  heading: { fontSize: 14, lineHeight: 22, fontWeight: 'bold', color: '#111111' },
  text: { fontSize: 14, lineHeight: 22, color: '#323232' },
  picture: { alignItems: 'center', marginVertical: 12 },
  last: { marginBottom: 0 },
});
