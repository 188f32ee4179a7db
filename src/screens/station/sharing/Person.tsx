/*
 * Shows a person's avatar, name and account in one row that screen readers treat as a single
 * element. An empty string counts as missing and becomes '--', just like an absent name or
 * account.
 */
import { StyleSheet, View } from 'react-native';
import type { StationShareRecord } from '../../../core/cloud/stationRecords';
import { AppTheme } from '../../../theme';
import { Text } from '../../../ui/look/Text';
import { DashedLine } from '../../../ui/newui/DashedLine';
import { useCardActions } from '../../../ui/shared/lists/cardActions';
import { Avatar } from '../../../ui/shared/media/Avatar';

/** The other party of a share, in the dark look. */
export const Person = ({ imageUrl, name, account }: StationShareRecord) => (
  <View accessible {...useCardActions()} style={styles.row}>
    <Avatar image={imageUrl} size={54} color="#B4B7BD" />
    <View style={styles.texts}>
      <Text kind="title" numberOfLines={1}>
        {name || '--'}
      </Text>
      <DashedLine color={AppTheme.newLabelColor} />
      <Text kind="hint" numberOfLines={1}>
        {account || '--'}
      </Text>
    </View>
  </View>
);

/**
 * The texts take the width left by the avatar, so a long name is shortened instead of widening the
 * row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  texts: { flex: 1, gap: 6 },
});
