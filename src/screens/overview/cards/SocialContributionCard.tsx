import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/classic/Card';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { CustomIcon } from '../../../ui/shared/icons';

type Props = { co2Reduction?: string; treeEquals?: string | number; coalReduction?: string };

/** What the station has spared the air and the ground. */
export const SocialContributionCard = memo(function SocialContributionCard({ co2Reduction, treeEquals, coalReduction }: Props) {
  const { t } = useI18nFormat();
  const columns = [
    { icon: 'icon_app_co2-icon_40', name: t('overView.co2Reduction'), value: co2Reduction },
    { icon: 'icon_app_tree-icon_40', name: t('overView.treeEquals'), value: treeEquals },
    { icon: 'icon_app_coal-icon_40', name: t('overView.coalReduction'), value: coalReduction },
  ];
  return (
    <Card containerStyle={styles.card} contentStyle={styles.content}>
      {columns.map(({ icon, name, value }) => (
        // The pictures are the captions; a screen reader gets words.
        <View key={icon} accessible accessibilityLabel={`${name}: ${value ?? '--'}`} style={styles.column}>
          <CustomIcon name={icon} size={40} color={AppTheme.buttonColor} />
          <Text style={styles.value}>
            <NumberFormatter value={value} />
          </Text>
        </View>
      ))}
    </Card>
  );
});

const styles = StyleSheet.create({
  card: { marginTop: 16, marginHorizontal: 16 },
  content: { flexDirection: 'row' },
  column: { flex: 1, alignItems: 'center', gap: 8 },
  value: { fontSize: 14, color: '#111111', textAlign: 'center' },
});
