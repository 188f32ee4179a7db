/*
 * Draws the cards and rows that the card builders put out as plain data. A card passes its rows to
 * `InfoRows`, which picks a drawing by the row's kind: a label with a value, a subtitle, or a line
 * of cells. Nothing here decides which values show. A tap on an aid travels up through `onAid` to
 * the page, whereas links and copying are dealt with in the row itself.
 */
import type { ReactNode } from 'react';
import { TouchableOpacity, View } from 'react-native';
import { StatusIcon } from '../../../device/identity/deviceLook';
import { handleJumpToDevice, type LinkRow } from '../../../device/identity/openDevice';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { CopyButton } from '../../../ui/newui/CopyButton';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { WifiSignal } from '../../../ui/shared/icons/WifiSignal';
import type { Aid, InfoCard, InfoRow, ValueRow } from './infoRows';

type OnAid = { onAid?: (aid: Aid) => void };

/** A card of values. Its title stands inside it in the classic look, above it in the new one. */
export function InfoCardView({ card, action, onAid, children }: OnAid & { card: InfoCard; action?: ReactNode; children?: ReactNode }) {
  const styles = useStyles();
  const isNew = useLook() === 'new';
  // Made once and placed by look further down. An action alone is enough for a heading, and an
  // empty title without one gives none, so the card then gets no extra margin either.
  const heading = (!!card.title || !!action) && (
    <View style={styles.heading}>
      <Text kind="title" accessibilityRole="header" style={styles.title}>
        {card.title}
      </Text>
      {!!action && <View style={styles.action}>{action}</View>}
    </View>
  );
  return (
    <>
      {isNew && heading}
      <Card style={isNew && !!heading && styles.belowHeading} contentStyle={styles.card}>
        {!isNew && heading}
        <InfoRows rows={card.rows} onAid={onAid} />
        {children}
      </Card>
    </>
  );
}

/** The rows alone, for a list that stands on no card. */
export const InfoRows = ({ rows, onAid }: OnAid & { rows: InfoRow[] }) =>
  // biome-ignore lint/suspicious/noArrayIndexKey: rows hold no state, and two may have the same label
  rows.map((row, place) => <Row key={place} row={row} onAid={onAid} />);

/**
 * Value rows and subtitles leave early, so what remains is either heads or columns. Both share one
 * layout, which keeps the heads above their cells. Heads leave the label empty but still take up
 * its width, so `isNarrow` must be the same on a heads row and the columns below it, as `byRoute`
 * sets it.
 */
function Row({ row, onAid }: OnAid & { row: InfoRow }) {
  const styles = useStyles();
  if (row.kind === 'value') return <Value row={row} onAid={onAid} />;
  if (row.kind === 'subtitle') return <Text style={[styles.subtitle, row.hasLine && styles.line]}>{row.label}</Text>;
  const isHeads = row.kind === 'heads';
  return (
    <View style={styles.row}>
      <Text kind="label" style={row.isNarrow ? styles.narrowLabel : styles.columnLabel}>
        {isHeads ? '' : row.label}
      </Text>
      {row.cells.map((cell, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
        <Text key={place} kind={isHeads ? 'hint' : 'body'} style={styles.cell}>
          {cell}
        </Text>
      ))}
    </View>
  );
}

/**
 * For the new look only; the classic one takes its colors from `StatusIcon`.
 */
const NEW_STATUS_COLORS: Record<string, string> = { NORMAL: '#0AB697', STANDBY: '#FF9500', FAULT: '#E42E31' };

function Value({ row: { label, text, status, copy, link, tag, signal, aid }, onAid }: OnAid & { row: ValueRow }) {
  const styles = useStyles();
  const colors = useColors();
  const isNew = useLook() === 'new';
  // In the new look a status outside the table, say OFFLINE, falls back to the hint color. A row
  // without a status gets no color here, and its text keeps the one set by `color`.
  const color = status && (isNew ? (NEW_STATUS_COLORS[status] ?? colors.hint) : StatusIcon[status]);
  // The extras are tested in different ways for a reason: a signal of 0 bars must still be drawn,
  // so it is compared with undefined, while an empty tag or copy text shows nothing. The value is
  // held to one line as soon as `tag` is defined, even when it is empty.
  return (
    <View style={styles.row}>
      <View style={styles.label}>
        <Text kind="label" style={styles.shrinking}>
          {label}
        </Text>
        {aid && <AidButton aid={aid} onPress={() => onAid?.(aid)} />}
      </View>
      <View style={styles.value}>
        {!!tag && <Tag>{tag}</Tag>}
        <Text
          color={link ? 'accent' : 'text'}
          accessibilityRole={link && 'link'}
          onPress={link && (() => handleJumpToDevice(link as LinkRow))}
          numberOfLines={tag === undefined ? undefined : 1}
          style={[styles.text, !!color && { color }]}
        >
          {text}
        </Text>
        {signal !== undefined && <WifiSignal bars={signal} color={colors.success} restColor={isNew ? colors.line : undefined} />}
        {!!copy && <CopyButton value={copy} style={styles.copy} />}
      </View>
    </View>
  );
}

function AidButton({ aid, onPress }: { aid: Aid; onPress: () => void }) {
  const { t } = useI18nFormat();
  const colors = useColors();
  // The chip carries readable text, so it needs no accessibility label of its own. The other two
  // kinds are bare icons, and a screen reader would have nothing to say without one.
  const isChip = aid.kind === 'calibration';
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={isChip ? undefined : t(aid.kind === 'capacity' ? 'base.help' : 'SubStatus')}
      hitSlop={12}
      onPress={onPress}
    >
      {isChip ? (
        <Tag>{`${t('SOC.Calibrating')} ›`}</Tag>
      ) : (
        <CustomIcon name={aid.kind === 'capacity' ? 'icon_app_help' : 'icon_app_info_18'} size={16} color={colors.hint} />
      )}
    </TouchableOpacity>
  );
}

export function Tag({ children }: { children?: string | null }) {
  const styles = useStyles();
  return (
    <View style={styles.tag}>
      <Text kind="hint" color="accent">
        {children}
      </Text>
    </View>
  );
}

/**
 * The action is positioned absolutely and takes no room in the heading. The title's margins of 28
 * keep its text clear of it: on both sides in the classic look, where the title is centered, and
 * only on the right in the new one.
 */
const useStyles = lookStyles((colors, look) => ({
  card: { paddingVertical: 8 },
  belowHeading: { marginTop: 8 },
  heading: { justifyContent: 'center', ...(look === 'new' ? { marginTop: 20, marginHorizontal: 20 } : { marginVertical: 8 }) },
  title: look === 'new' ? { marginRight: 28, fontSize: 14, color: colors.label } : { marginHorizontal: 28, textAlign: 'center' },
  action: { position: 'absolute', right: 0 },
  subtitle: { paddingTop: 10, paddingBottom: 4, fontWeight: 'bold' },
  line: { marginTop: 8, paddingTop: 16, borderTopWidth: 1, borderColor: colors.line },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 9 },
  label: { flex: 1, minWidth: '34%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrinking: { flexShrink: 1 },
  value: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flexShrink: 1, textAlign: 'right' },
  copy: { padding: 0 },
  columnLabel: { width: '38%' },
  narrowLabel: { width: 44 },
  cell: { flex: 1, textAlign: 'right', fontVariant: ['tabular-nums'] },
  tag: { minWidth: 24, minHeight: 20, paddingHorizontal: 6, borderRadius: 4, borderWidth: 1, borderColor: colors.accent },
}));
