/*
 * Builds the option objects for form rows, with `requiredRow` as the base of the other helpers.
 * `more` is spread last at each step, so a caller can replace any default, the check included.
 * Titles are translated when the row is built.
 */
import { i18nFormat } from '../../i18n';
import { accountError } from '../../ui/forms/rules/accountRules';
import type { FormItemOption } from '../../ui/forms/rules/types';

type More = Partial<FormItemOption>;

export const requiredRow = (key: string, title: string, more?: More): FormItemOption => ({
  key,
  title: i18nFormat(title),
  isShown: true,
  isRequired: true,
  ...more,
});

export const fixedRow = (key: string, title: string, more?: More) =>
  requiredRow(key, title, { isRequired: false, readOnly: true, ...more });

/** A name of 2 to 200 characters; `empty` and `rule` are the keys of its two messages. */
export const nameRow = (key: string, title: string, empty: string, rule: string, more?: More) =>
  requiredRow(key, title, {
    // Undefined means the text is fine. The empty case comes first, or '' would get the length
    // message, as 'A' and a text of 201 characters do.
    verify: (text?: string | null) => (!text ? i18nFormat(empty) : text.length < 2 || text.length > 200 ? i18nFormat(rule) : undefined),
    ...more,
  });

export const emailRow = (title: string, more?: More) =>
  requiredRow('email', title, {
    keyboardType: 'email-address',
    verify(text?: string) {
      const error = accountError(text);
      return error && i18nFormat(error);
    },
    ...more,
  });
