import { isEmail, isValidPwd, isVerifyCode } from '../../../device/identity/validators';

// Each gives the key of the text to show under the field, and nothing when the field is right.

export const accountError = (account: string | undefined) => (!account ? 'base.emailEmpty' : isEmail(account) ? '' : 'login.emailNotValid');
export const passwordError = (password: string | undefined) => (password ? '' : 'login.pwdEmpty');
export const codeError = (code: string | undefined) => (!code ? 'login.mailCodeErrTip1' : isVerifyCode(code) ? '' : 'login.mailCodeErrTip');
export const newPasswordError = (password: string | undefined) => (isValidPwd(password ?? '') ? '' : 'login.newPwdErrorReg');
export const repeatedError = (repeated: string | undefined, password: string | undefined) =>
  (repeated ?? '') === (password ?? '') ? newPasswordError(repeated) : 'login.pwdDiff';
