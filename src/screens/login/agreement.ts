import { i18nFormat } from '../../i18n';

/** "I agree to ..." and the names of the two documents in it, in the present language. */
export function agreementTexts() {
  const terms = i18nFormat('login.register.usage');
  const privacy = i18nFormat('login.register.privace');
  return { terms, privacy, sentence: i18nFormat('login.agreeText', { loginRegisterUsage: terms, loginRegisterPrivace: privacy }) };
}
