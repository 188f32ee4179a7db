/*
 * Draws one nomination as a card that folds. The head with `sn` and status, and the station's
 * name, stay in view; dates, the LFDI and a reason for failure come with opening. The card keeps
 * no state: the owner says whether it is open, and a press on the head calls `onToggle`. The
 * status steers the badge, the dates shown and whether there is a reason.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import type { DexNominationRecord } from '../../../core/cloud/organisationApi';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { getColorWithOpacity } from '../../../theme/style';
import { Card } from '../../../ui/look/Card';
import { Fact } from '../../../ui/look/Fact';
import { Text } from '../../../ui/look/Text';
import { CopyButton } from '../../../ui/newui/CopyButton';
import { CustomIcon } from '../../../ui/shared/icons/icons';

/**
 * The keys are the statuses as the record spells them. A status that has no entry, or is null,
 * finds undefined, and the card then goes without a badge.
 */
const badges: Record<string, { text: string; color: string } | undefined> = {
  InProgress: { text: 'status.inProgress', color: '#5A5EA6' },
  Compliant: { text: 'base.finish', color: '#61AC62' },
  Failed: { text: 'base.fail', color: '#DA4E51' },
};

export function DexNominationCard({ record, isOpen, onToggle }: { record: DexNominationRecord; isOpen: boolean; onToggle: () => void }) {
  const { t } = useI18nFormat();
  const badge = badges[record.status ?? ''];
  // 'Failed' turns the label of `finishedAt` into the failure date and adds the reason.
  // 'InProgress' has no such row, and other statuses get the completion label.
  const hasFailed = record.status === 'Failed';
  return (
    <Card hasRows contentStyle={styles.content}>
      <Pressable accessibilityRole="button" aria-expanded={isOpen} onPress={onToggle} style={styles.head}>
        <Text numberOfLines={1} style={styles.sn}>
          {record.sn}
        </Text>
        {badge && (
          <Text kind="hint" style={[styles.badge, { color: badge.color, backgroundColor: getColorWithOpacity(badge.color, 0.15) }]}>
            {t(badge.text)}
          </Text>
        )}
        <CustomIcon name={isOpen ? 'arrow-down-bold' : 'app-arrow-next'} size={18} color={AppTheme.grayIconColor} style={styles.arrow} />
      </Pressable>
      <Fact label={t('overView.siteName')} value={record.stationName} lines={2} />
      {isOpen && (
        <>
          {!!record.lfdi && (
            <Fact label="LFDI" value={record.lfdi} lines={2}>
              <CopyButton value={record.lfdi} />
            </Fact>
          )}
          <Fact label={t('dex.date.request')} value={record.requestedAt} />
          {record.status !== 'InProgress' && (
            <Fact label={t(hasFailed ? 'dex.date.fail' : 'dex.date.complete')} value={record.finishedAt} />
          )}
          {hasFailed && (
            <View style={styles.reason}>
              <Text kind="label">{t('base.reason')}</Text>
              <Text>{record.failureReason || '--'}</Text>
            </View>
          )}
        </>
      )}
    </Card>
  );
}

/**
 * A long `sn` shrinks so that the badge and the arrow keep their room, and the arrow's automatic
 * margin pushes it to the far end, with or without a badge.
 */
const styles = StyleSheet.create({
  content: { paddingBottom: 8 },
  head: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginBottom: 8,
    borderBottomWidth: 1,
    borderColor: AppTheme.lineColor,
  },
  sn: { flexShrink: 1, fontWeight: 'bold' },
  badge: { paddingHorizontal: 8, borderRadius: 4 },
  arrow: { marginLeft: 'auto' },
  reason: { gap: 4, paddingVertical: 8 },
});
