/*
 * Draws a cloud send in the dark look. `useCloudSend` starts the send when `visible` turns true
 * and returns the rows, totals, lock and message, so this code only lays them out and passes the
 * button's press back to `confirm`. A message opens a dialog over the sheet until `hideMessage`
 * clears it.
 */
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { AppTheme } from '../../theme';
import { ConfirmModalBottom } from '../newui/ConfirmModalBottom';
import { InfoModal } from '../newui/InfoModal';
import { CheckGlyph, CloseGlyph } from '../shared/icons/glyphs';
import { Spinner } from '../shared/progress/Spinner';
import { Outcome } from './Outcome';
import type { Mark } from './rows';
import { type SendModalProps, useCloudSend } from './useCloudSend';

/**
 * The delay counts only when the sheet closes by itself: the marks stay in view for half a second
 * first, against 100 ms in the classic look. The button closes without a delay.
 */
const look = { pairsMeters: false, closeDelay: 500 };

/** The send sheet of the dark screens. Only the button or the outcome closes it. */
export function SendModalNew(props: SendModalProps) {
  // Read through the hook so that the list's limit follows a rotation or resize. The list may take
  // the window's height less 350: in a window 800 high it grows to 450 and scrolls beyond that.
  const { height } = useWindowDimensions();
  // `message` stays undefined when the caller set `autoCloseAfterSend`, so no dialog gets in the
  // way of a sheet that closes by itself.
  const { rows, totals, isLocked, message, hideMessage, confirm } = useCloudSend(props, look);
  return (
    <ConfirmModalBottom
      visible={props.visible}
      header="directConnection.basicParams.schedule"
      confirmText="base.affirm"
      showCancel={false}
      confirmBtnDisabled={isLocked}
      onConfirm={confirm}
    >
      {!!props.requestSN && <Text style={styles.device}>{props.requestSN}</Text>}
      <ScrollView showsVerticalScrollIndicator={false} style={{ flexGrow: 0, maxHeight: height - 350 }}>
        {rows.map(({ key, title, value, mark }) => (
          <View key={key} style={styles.row}>
            <Text style={styles.title}>{title}</Text>
            {value !== undefined && <Text style={styles.value}>{value}</Text>}
            <RowMark mark={mark} />
          </View>
        ))}
      </ScrollView>
      {!!totals && (
        <Text accessibilityLiveRegion="polite" style={styles.totals}>
          {totals}
        </Text>
      )}
      <InfoModal visible={!!message} content={message} onCancel={hideMessage} />
    </ConfirmModalBottom>
  );
}
export default SendModalNew;

function RowMark({ mark }: { mark: Mark }) {
  // As wide as the circle of the outcome, 22, so the texts of the row do not shift when the
  // spinner gives way.
  if (mark === 'sending') return <Spinner size={22} color={AppTheme.newDescColor} />;
  const isDone = mark === 'done';
  // The coloured circle is the outcome's own view, green for done and red for failed, with a white
  // glyph centred in it.
  return (
    <Outcome isDone={isDone} style={[styles.mark, { backgroundColor: isDone ? '#61AC62' : '#DA4E51' }]}>
      {isDone ? <CheckGlyph size={14} color="#fff" /> : <CloseGlyph size={12} color="#fff" />}
    </Outcome>
  );
}

const styles = StyleSheet.create({
  device: { marginTop: -12, marginBottom: 12, fontSize: 14, lineHeight: 20, textAlign: 'center', color: AppTheme.newLabelColor },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, gap: 12 },
  title: { flex: 1, fontSize: 14, lineHeight: 20, color: '#fff' },
  value: { flexShrink: 1, maxWidth: '50%', fontSize: 14, lineHeight: 20, textAlign: 'right', color: '#fff' },
  mark: { width: 22, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
  totals: { paddingTop: 12, fontSize: 14, color: AppTheme.newLabelColor },
});
