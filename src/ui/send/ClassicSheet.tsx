/*
 * Draws the light send sheet from ready-made rows and texts and keeps no state of its own. The
 * caller decides through the props when the sheet shows, which mark each row carries and when the
 * button works. A press only calls `onConfirm`; it is up to the caller to turn `visible` off
 * afterwards. Each row hands its mark to a small component that draws a spinner while the send
 * runs and a labelled tick or cross after it.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { BottomSheet } from '../classic/BottomSheet';
import { TButton } from '../classic/TButton';
import { CustomIcon } from '../shared/icons/icons';
import { Spinner } from '../shared/progress/Spinner';
import { Outcome } from './Outcome';
import type { Mark, SendRow } from './rows';

interface Props {
  visible: boolean;
  /** The device that is written to. */
  sn?: string;
  /**
   * Each `key` serves as the React key of its row, so it must be unique within the list.
   */
  rows: SendRow[];
  /**
   * An empty string leaves the line out, which is what the cloud sheet passes for a time-of-use
   * plan.
   */
  totals: string;
  /**
   * Not the same as "still sending": the cloud sheet unlocks after 60 seconds while its rows may
   * go on spinning.
   */
  isLocked: boolean;
  onConfirm: () => void;
  /**
   * Drawn inside the sheet, below the button; `SendModal` puts its reminder here.
   */
  children?: React.ReactNode;
}

/** The light sheet over a send: a row for each setting, how many have succeeded, one button. */
export function ClassicSheet({ visible, sn, rows, totals, isLocked, onConfirm, children }: Props) {
  const { t } = useI18nFormat();
  return (
    <BottomSheet visible={visible} containerStyle={styles.sheet}>
      <Text accessibilityRole="header" style={styles.header}>
        {t('directConnection.basicParams.schedule')}
      </Text>
      {!!sn && <Text style={styles.device}>{sn}</Text>}
      <ScrollView bounces={false} style={styles.rows}>
        {rows.map(({ key, title, value, mark }) => (
          <View key={key} style={styles.row}>
            <Text style={styles.title}>{title}</Text>
            {value !== undefined && <Text style={styles.value}>{value}</Text>}
            <View style={styles.mark}>
              <RowMark mark={mark} />
            </View>
          </View>
        ))}
      </ScrollView>
      {!!totals && (
        <Text accessibilityLiveRegion="polite" style={styles.totals}>
          {totals}
        </Text>
      )}
      <TButton title={t('base.affirm')} disabled={isLocked} onPress={onConfirm} containerStyle={styles.button} />
      {children}
    </BottomSheet>
  );
}

function RowMark({ mark }: { mark: Mark }) {
  // Has to come before the test for 'done', or a row still on its way would be drawn as a red
  // cross.
  if (mark === 'sending') return <Spinner size={18} color="#676CC4" />;
  const isDone = mark === 'done';
  return (
    <Outcome isDone={isDone}>
      {isDone ? (
        <CustomIcon name="icon_app_success_22" color="#61AC62" size={18} />
      ) : (
        <CustomIcon name="icon_app_clear" color="#DA4E51" size={24} />
      )}
    </Outcome>
  );
}

/**
 * The device line moves up by 14 into the header's bottom padding of 18, which leaves 4 between
 * them.
 */
const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: 16, borderTopRightRadius: 16, paddingHorizontal: 16 },
  header: { paddingVertical: 18, fontSize: 16, lineHeight: 22, fontWeight: 'bold', textAlign: 'center', color: '#323232' },
  device: { marginTop: -14, marginBottom: 12, fontSize: 14, lineHeight: 20, textAlign: 'center', color: '#646464' },
  rows: { flexGrow: 0 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, gap: 12, borderBottomWidth: 0.5, borderBottomColor: '#EDEDED' },
  title: { flex: 1, fontSize: 14, lineHeight: 20, color: '#323232' },
  value: { flexShrink: 1, maxWidth: '50%', fontSize: 14, lineHeight: 20, textAlign: 'right', color: '#646464' },
  mark: { width: 24, alignItems: 'center' },
  button: { marginVertical: 16 },
  totals: { paddingTop: 14, fontSize: 14, color: '#646464' },
});
