import { i18nFormat } from '../../../i18n';
import type { FormFieldOption, FormRule, FormValues } from './types';

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && Object.getPrototypeOf(value) === Object.prototype;

export const isEmpty = (value: unknown) => !value || (Array.isArray(value) && value.length === 0);

/** Picked records count as empty while their value is. */
const isEmptyForRule = (value: unknown) => isEmpty(value) || (isRecord(value) && isEmpty(value.value));

const isBlank = (value: unknown) => typeof value === 'string' && !value.trim();

/** "Name must not be empty", with the title put in front; Chinese joins the two without a blank. */
export const cannotBeEmpty = (title: string | undefined, language: string, text: string) =>
  `${title ?? ''}${language === 'zh' ? '' : ' '}${text}`;

export const hasRequiredRule = (rules: FormRule[] | undefined) => !!rules?.some((rule) => rule.required);

export const isSection = (entry: FormFieldOption) => !!entry.fields?.length;

export const fieldsOf = (options: FormFieldOption[]) => options.flatMap((entry) => (isSection(entry) ? (entry.fields ?? []) : [entry]));

export function isFieldShown(field: FormFieldOption, values: FormValues) {
  if (field.isShown === false) return false;
  if (field.condition === undefined || field.condition === null) return true;
  return typeof field.condition === 'function' ? !!field.condition(values[field.key], values, field) : !!field.condition;
}

/** The first test of a rule that fails, as its message. The tests of text look only at values that are there. */
function ruleError(rule: FormRule, value: unknown, values: FormValues, requiredText: string) {
  const length = typeof value === 'string' || Array.isArray(value) ? value.length : String(value).length;
  const given = !isEmpty(value);
  if (rule.required && (isEmptyForRule(value) || isBlank(value))) return rule.message || requiredText;
  // A pattern with the flag "g" would go on where its last search ended.
  if (rule.pattern && given && String(value).search(rule.pattern) < 0) return rule.message || i18nFormat('base.wrongFormat');
  if (rule.minLength && given && length < rule.minLength) return rule.message || i18nFormat('base.tooShort', { min: rule.minLength });
  if (rule.maxLength && given && length > rule.maxLength) return rule.message || i18nFormat('base.tooLong', { max: rule.maxLength });
  return rule.custom?.(value, values) || '';
}

/** The error text of a field, "" when it is valid. `waiting` tells when a check that takes time starts and ends. */
export async function fieldError(
  field: FormFieldOption,
  value: unknown,
  values: FormValues,
  requiredText: string,
  waiting: (on: boolean) => void = () => {},
): Promise<string> {
  if (field.isRequired && isEmpty(value)) return requiredText;
  for (const rule of field.rules ?? []) {
    const error = ruleError(rule, value, values, requiredText);
    if (error) return error;
    if (!rule.validator) continue;
    let isWaiting = false;
    try {
      const answer = rule.validator(value, values);
      isWaiting = answer instanceof Promise;
      if (isWaiting) waiting(true);
      const message = await answer;
      if (message) return message;
    } catch (failure) {
      return (failure as Error | undefined)?.message || rule.message || i18nFormat('base.actionFailed');
    } finally {
      if (isWaiting) waiting(false);
    }
  }
  return '';
}
