import { myStyleSheet } from '../../theme/style';

/** The page of the classic look for a forgotten password, of an account or of a device. */
export const ForgetPwdStyles = myStyleSheet.create({
  wrapper: { flex: 1, backgroundColor: '#fff' },
  body: { flex: 1 },
  /** Space under the fields. */
  form: { height: 16 },
  footer: { width: '100%', height: 92, paddingVertical: 10, paddingHorizontal: 16, alignItems: 'center', backgroundColor: '#fff' },
  button: { width: '100%' },
});
