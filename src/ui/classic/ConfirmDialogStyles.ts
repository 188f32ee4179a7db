/*
 * Collects the styles of dialogs that draw their own mask, box, text and footer. Two base objects
 * hold what the button texts share; each button style spreads one of them and adds its colour. Box
 * width and body padding go through pxToDp, while font sizes and line heights are plain numbers.
 */
import { StyleSheet } from 'react-native';
import { pxToDp } from '../../theme/style';

// 43 high; more with the phone's larger text.
const button = { fontSize: 16, lineHeight: 19, textAlign: 'center', paddingVertical: 12 } as const;
/**
 * Without a fixed lineHeight, the height is the font's own line plus 32 of padding. The const
 * assertion keeps 'center' a literal type; as a plain string it would not fit textAlign.
 */
const tallButton = { fontSize: 16, textAlign: 'center', paddingVertical: 16 } as const;

/** The look of the animated confirm dialog and of the dialogs of a lost device link. */
export const ConfirmDialogStyles = StyleSheet.create({
  mask: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: '#000000' },
  wrapper: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, alignItems: 'center', justifyContent: 'center' },
  box: { width: pxToDp(278), backgroundColor: '#ffffff', borderRadius: 4 },
  body: { padding: pxToDp(20) },
  title: { width: '100%', fontSize: 16, lineHeight: 24, fontWeight: 'bold', textAlign: 'center', color: '#323232' },
  message: { fontSize: 14, lineHeight: 18, color: '#111111' },
  'message--center': { textAlign: 'center' },
  'message--left': { textAlign: 'left' },
  'message--right': { textAlign: 'right' },
  footer: { flexDirection: 'row', width: '100%', minHeight: 44, borderTopWidth: 1, borderTopColor: '#f5f5f5' },
  footerBle: { flexDirection: 'row', width: '100%', alignItems: 'center', borderTopWidth: 1, borderTopColor: '#f5f5f5' },
  btn: { flex: 1 },
  'btn--divice': { borderRightWidth: 1, borderRightColor: '#f5f5f5' },
  cancel: { ...button, color: '#969696' },
  confirmCancel: { ...button, color: '#969696' },
  confirm: { ...button, color: '#DA4E51' },
  confirmCancelBle: { ...tallButton, paddingHorizontal: 12, color: '#969696' },
  confirmBle: { ...tallButton, color: '#DA4E51' },
});
