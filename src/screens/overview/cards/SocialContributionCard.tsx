/*
 * Frames the shared contribution columns for the light look; memo skips the redraw while the three
 * values stay the same.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/classic/Card';
import { type Contribution, ContributionColumns } from './ContributionColumns';

/** What the station has spared the air and the ground. */
export const SocialContributionCard = memo((contribution: Contribution) => (
  <Card containerStyle={styles.card} contentStyle={styles.content}>
    <ContributionColumns {...contribution} iconColor={AppTheme.buttonColor} valueStyle={styles.value} />
  </Card>
));

/**
 * The row is set here because the columns come without a container of their own.
 */
const styles = StyleSheet.create({
  card: { marginTop: 16, marginHorizontal: 16 },
  content: { flexDirection: 'row' },
  value: { color: '#111111' },
});
