import { i18nFormat } from '../../i18n';

export type AgreementPiece = { text: string; page?: 'terms' | 'privacy' };

/** "I agree to ..." and the names of the two documents in it, in the present language. */
export function agreementTexts() {
  const terms = i18nFormat('login.register.usage');
  const privacy = i18nFormat('login.register.privace');
  return { terms, privacy, sentence: i18nFormat('login.agreeText', { loginRegisterUsage: terms, loginRegisterPrivace: privacy }) };
}

/** Cuts the sentence of agreement at the names of the two documents, so that they can be drawn as links. */
export function agreementPieces(sentence: string, terms: string, privacy: string): AgreementPiece[] {
  const pieces: AgreementPiece[] = [];
  let rest = sentence;
  while (rest) {
    const found = (
      [
        ['terms', terms],
        ['privacy', privacy],
      ] as const
    )
      .map(([page, text]) => ({ page, text, at: text ? rest.indexOf(text) : -1 }))
      .filter(({ at }) => at >= 0)
      .sort((a, b) => a.at - b.at)[0];
    if (!found) return [...pieces, { text: rest }];
    if (found.at > 0) pieces.push({ text: rest.slice(0, found.at) });
    pieces.push({ text: found.text, page: found.page });
    rest = rest.slice(found.at + found.text.length);
  }
  return pieces;
}
