/*
 * Gives the shared columns the dark card, label colour and font. The props are plain values, so
 * memo can compare them directly.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/newui/Card';
import { type Contribution, ContributionColumns } from './ContributionColumns';

/** The dark twin of `SocialContributionCard`. */
export const SocialContributionCardNew = memo((contribution: Contribution) => (
  <Card style={styles.card} contentStyle={styles.content}>
    <ContributionColumns {...contribution} iconColor={AppTheme.newLabelColor} valueStyle={styles.value} />
  </Card>
));

/**
 * As in the light card, the row direction here is what puts the columns side by side.
 */
const styles = StyleSheet.create({
  card: { marginBottom: 0 },
  content: { flexDirection: 'row', paddingVertical: 16 },
  value: { color: '#ffffff', fontFamily: AppTheme.fontFamilyDinMedium },
});
