/*
 * Renders a warranty record for both the classic and the new page: a status badge, a list of rows
 * and a footer with a link. The pieces are exported separately because each page places them in
 * its own frame. What they show is worked out by the functions of warrantyRules, while colours and
 * measures are picked by the current look, so the callers pass no look themselves.
 */
import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';
import { buildSettings } from '../../../base/config';
import type { WarrantyResult } from '../../../core/cloud/serviceApi';
import { useI18nFormat } from '../../../i18n';
import { openLink } from '../../../platform/system';
import { AppTheme } from '../../../theme';
import { lookStyles } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { CopyButton } from '../../../ui/newui/CopyButton';
import { aroundLink, calcRemainingDays, formatExpiryDate, isUnderWarranty } from './warrantyRules';

/**
 * Keyed first by look and then by state. The outer keys must match the values useLook returns,
 * since the badge and the rows index it directly without a fallback.
 */
const palette = {
  new: {
    valid: { color: '#3DD598', background: 'rgba(61, 213, 152, 0.14)' },
    over: { color: '#F5A623', background: 'rgba(245, 166, 35, 0.14)' },
  },
  classic: {
    valid: { color: AppTheme.buttonColor, background: 'rgba(103, 108, 196, 0.2)' },
    over: { color: '#F08A24', background: 'rgba(240, 138, 36, 0.12)' },
  },
};

type Props = { record: WarrantyResult };

/**
 * The state comes from the record's status field alone and not from its end date. One colour
 * serves the border, the dot and the text; the border shows only in the classic look, where the
 * style gives it a width.
 */
export function WarrantyStatusBadge({ record }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const isValid = isUnderWarranty(record);
  const { color, background } = palette[useLook()][isValid ? 'valid' : 'over'];
  return (
    <View style={[styles.badge, { backgroundColor: background, borderColor: color }]}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text style={[styles.status, { color }]}>{t(isValid ? 'service.warranty.statusIn' : 'service.warranty.statusExpired')}</Text>
    </View>
  );
}

type RowProps = { label: string; children: ReactNode; style?: StyleProp<TextStyle>; lines?: number; after?: ReactNode; isFirst?: boolean };

/**
 * The divider is drawn above a row, so the first row leaves it out and none follows the last. The
 * value takes the free width and is aligned right, and whatever is passed as after stands behind
 * it.
 */
function InfoRow({ label, children, style, lines, after, isFirst }: RowProps) {
  const styles = useStyles();
  return (
    <View style={[styles.row, !isFirst && styles.line]}>
      <Text color="hint" style={styles.label}>
        {label}
      </Text>
      <Text numberOfLines={lines} style={[styles.value, style]}>
        {children}
      </Text>
      {after}
    </View>
  );
}

export function WarrantyInfoRows({ record }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const { serialNo, warrantyType, warrantyEndTime } = record;
  // The accent for good news is the valid colour of the badge, so the date and the days match it.
  const highlight = { color: palette[useLook()].valid.color };
  const isValid = isUnderWarranty(record);
  // Days are counted only for a record with a valid status. The result can still be undefined,
  // when the end date has passed or cannot be read.
  const days = isValid ? calcRemainingDays(warrantyEndTime) : undefined;
  // Compared with undefined and not tested for truth, because 0 is a real count: on the last day
  // the row must show 0 and not the dashes. An end date two days ahead shows 2.
  const hasDays = days !== undefined;
  return (
    <View>
      <InfoRow isFirst label="SN" lines={1} after={<CopyButton value={serialNo} />}>
        {serialNo}
      </InfoRow>
      <InfoRow label={t('device.baseInfo.deviceName')}>{record.deviceName}</InfoRow>
      <InfoRow label={t('inverter.baseInfo.deviceMode')}>{record.deviceModel}</InfoRow>
      <InfoRow label={t('overView.siteName')}>{record.stationName || '--'}</InfoRow>
      <InfoRow label={t('service.warranty.warrantyType')}>
        {warrantyType ? t(`service.warranty.warrantyType.${warrantyType}`) : '--'}
      </InfoRow>
      <InfoRow label={t('service.warranty.expiryDate')} style={isValid && highlight}>
        {formatExpiryDate(warrantyEndTime)}
      </InfoRow>
      <InfoRow label={t('service.warranty.remainingDays')} style={hasDays && [highlight, styles.tall]}>
        {hasDays ? <Text style={[highlight, styles.tall, styles.days]}>{days}</Text> : '--'} {t('service.warranty.daysUnit')}
      </InfoRow>
    </View>
  );
}

/**
 * The site's name is a link inside a translated sentence, so its place differs by language and has
 * to be searched for in the text.
 */
export function WarrantyFooter({ style }: { style?: StyleProp<TextStyle> }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const link = t('service.warranty.footerWebsite');
  // For the tip "See our site for more" and the link "our site" this gives "See " and " for more".
  // If the tip lacks the link text, before is the whole tip and after is empty, so the link still
  // appears at the end.
  const [before, after] = aroundLink(t('service.warranty.footerTip'), link);
  return (
    <Text kind="hint" style={style}>
      {before}
      <Text kind="hint" role="link" style={styles.link} onPress={() => openLink(buildSettings.warrantyWebsite)}>
        {link}
      </Text>
      {after}
    </Text>
  );
}

/**
 * Both looks use the same style names, so the components above need no branches for layout. The
 * new look's line is an empty style, which makes the row dividers vanish there.
 */
const useStyles = lookStyles((colors, look) => {
  const isClassic = look === 'classic';
  return {
    badge: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      borderRadius: 20,
      ...(isClassic
        ? { alignSelf: 'center', borderWidth: 1, paddingVertical: 8, paddingHorizontal: 20 }
        : { paddingVertical: 4, paddingHorizontal: 12 }),
    },
    dot: { width: 8, height: 8, borderRadius: 4 },
    status: { fontSize: isClassic ? 16 : 14, fontWeight: 'bold' },
    row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: isClassic ? 50 : 42, paddingVertical: 6 },
    line: isClassic ? { borderTopWidth: 1, borderColor: colors.line } : {},
    label: { maxWidth: '50%' },
    value: { flex: 1, textAlign: 'right' },
    tall: { lineHeight: 28 },
    days: { fontSize: 22, fontWeight: 'bold' },
    link: { color: isClassic ? '#2F6FE4' : '#6FA8FF', textDecorationLine: 'underline' },
  };
});
