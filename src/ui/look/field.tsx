import { useMemo, useState } from 'react';
import { type TextInputProps, TouchableOpacity, View } from 'react-native';
import { isEmptyLike } from '../../base/numbers';
import { userInfo } from '../../base/records';
import type { RouteName } from '../../base/routes';
import { i18n, i18nFormat as t, useI18nFormat } from '../../i18n';
import type { TextKey } from '../../i18n/rows';
import { CountdownButton } from '../forms/CountdownButton';
import { cannotBeEmpty } from '../forms/rules/fieldRules';
import type { FormFieldOption, FormItemOption, FormValues } from '../forms/rules/types';
import { CustomIcon } from '../shared/icons/icons';
import { usePress } from '../shared/press/usePress';
import { useColors } from './colors';

type Typed = {
  /** Gives the key of what is wrong with the text. */
  check?: (text: string, values: FormValues) => TextKey | '' | false | undefined;
  /** What an empty field says in the new look, in place of "<title> must not be empty". */
  emptyText?: TextKey;
  autoComplete?: TextInputProps['autoComplete'];
};

/** A field of a form, told once for both looks. All its texts are keys. */
export type Field<Key extends string = string> = {
  key: Key;
  title: TextKey;
  /** Stands in the empty field. */
  placeholder?: TextKey;
  /** An explanation behind an icon. */
  hint?: TextKey;
  hintAlign?: 'center';
  isShown?: boolean;
  isOptional?: boolean;
  isLocked?: boolean;
  /** The heading under which the field stands. */
  section?: TextKey;
  /** In the classic look it has a card of its own. */
  isApart?: boolean;
} & (
  | (Typed & { type: 'text'; isNumeric?: boolean; maxLength?: number; onScan?: () => void })
  | (Typed & { type: 'email' })
  /** `repeats` is the key of the field whose password is typed here once more. */
  | (Typed & { type: 'password'; repeats?: string })
  /** A code from an e-mail. `send` tells whether one is on its way. */
  | (Typed & { type: 'code'; send: () => Promise<boolean> })
  /** `onMessage` hears the message under the field while it is being typed in, in the classic look. */
  | (Typed & { type: 'number'; unit?: string; decimals?: number; onMessage?: (message?: string | null) => void })
  | { type: 'date'; from?: string }
  /** With `isOpen` the new look has the options on the page. */
  | { type: 'pick'; options: { value: string; text: string; desc?: string }[]; isOpen?: boolean }
  /** The page gets `params` and hands back a record with `text` and `value`. */
  | { type: 'page'; route: RouteName; params?: Record<string, unknown> }
  | { type: 'image' }
  | { type: 'notes'; maxLength: number }
);

/** "account" and "long" as in `Form`. */
export type FormKind = 'account' | 'long' | undefined;

/** The fields under each heading, in the order in which the headings first appear. */
export const sectionsOf = (fields: Field[]) =>
  [...new Set(fields.map(({ section }) => section))].map((title) => ({ title, fields: fields.filter(({ section }) => section === title) }));

function ScanButton({ title, onPress }: { title: string; onPress: () => void }) {
  const { t } = useI18nFormat();
  const colors = useColors();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={`${t('base.scan')}: ${title}`}
      hitSlop={12}
      onPress={usePress(onPress)}
    >
      <CustomIcon name="icon_app_scan" size={22} color={colors.accent} />
    </TouchableOpacity>
  );
}

/** Counts down once a code is on its way. */
function SendCodeButton({ send }: { send: () => Promise<boolean> }) {
  const [isCounting, setCounting] = useState(false);
  return <CountdownButton reset={isCounting} onPress={async () => setCounting(await send())} onEnd={() => setCounting(false)} />;
}

const numberCheck = (text: string) => Number.isNaN(Number(text)) && 'base.placeholder.number';

const checkOf = (field: Field) => ('check' in field && field.check) || (field.type === 'number' ? numberCheck : undefined);

export const isTyped = (field: Field) => ['text', 'email', 'password', 'code'].includes(field.type);

/** What is wrong with a field's value, as a finished text. */
export function messageOf(field: Field, values: FormValues) {
  const key = checkOf(field)?.(String(values[field.key] ?? ''), values);
  return key ? t(key) : '';
}

/** For the classic form's `error`: what a repeated password says also depends on the one above it. */
export function usePairError(fields: Field[], values: FormValues) {
  const repeated = fields.find((field) => field.type === 'password' && field.repeats);
  const key = repeated?.key ?? '';
  const error = repeated && values[key] ? messageOf(repeated, values) : '';
  return useMemo(() => ({ [key]: error }), [key, error]);
}

const layoutOf = (options: { desc?: string }[]) => (options[0]?.desc ? 'single:title+desc' : 'single');

const datePattern = () => userInfo.dateType || 'YYYY-MM-DD';

/** A field as a row of the classic form. */
export function classicRow(field: Field, values: FormValues, kind?: FormKind): FormItemOption {
  const { key, title, placeholder, hint, isShown = true, isOptional = false, isLocked } = field;
  // A row with a check of its own says nothing else while it is typed in.
  const emptyText = isOptional ? '' : cannotBeEmpty(t(title), i18n.language, t('base.cannotEmpty'));
  const row = {
    key,
    title: t(title),
    placeholder: placeholder && t(placeholder),
    message: hint && t(hint),
    textAlign: field.hintAlign,
    isShown,
    isRequired: !isOptional,
    showRequired: !(kind === 'account' && isTyped(field)),
    disabled: isLocked,
    readOnly: isLocked,
    verify: checkOf(field)
      ? (value: unknown) => messageOf(field, { ...values, [key]: value }) || (isEmptyLike(value) ? emptyText : '')
      : undefined,
  };
  switch (field.type) {
    case 'text': {
      const { isNumeric, maxLength, autoComplete, onScan } = field;
      const suffix = onScan && <ScanButton title={row.title} onPress={onScan} />;
      return { ...row, type: 'text', keyboardType: isNumeric ? 'numeric' : 'default', maxLength, autoComplete, suffix };
    }
    case 'email':
      // A mistyped address would give what belongs to this person to nobody: it stops the form also where it may be left out.
      return { ...row, type: 'text', keyboardType: 'email-address', autoComplete: field.autoComplete, verifyed: !isLocked };
    case 'password':
      return { ...row, type: 'password', autoComplete: field.autoComplete };
    case 'code':
      return {
        ...row,
        type: 'text',
        keyboardType: 'numeric',
        autoComplete: 'one-time-code',
        suffix: <SendCodeButton send={field.send} />,
      };
    case 'number':
      // One that may stay empty stops the form all the same when it holds no number.
      return {
        ...row,
        type: 'inputNumber',
        keyboardType: 'numeric',
        suffix: field.unit,
        maxDecimalLength: field.decimals,
        onMessage: field.onMessage,
        verifyed: true,
      };
    case 'date':
      return { ...row, type: 'date', valueFormat: datePattern(), formatTime: datePattern(), minDate: field.from };
    case 'pick':
      return { ...row, type: 'pick', options: field.options, config: { hideHeader: false, layout: layoutOf(field.options) } };
    case 'page':
      return { ...row, type: 'page', route: field.route, withCommonPrefix: false, extraParams: field.params };
    default:
      return { ...row, type: 'image' };
  }
}

/** A field as one of the new look's form. */
export function newField(field: Field, kind?: FormKind): FormFieldOption {
  const { key, title, placeholder, hint, isShown, isOptional, isLocked } = field;
  // An account's fields have no title: what they ask for stands in them, and their checks speak of empty ones too.
  const emptyText = 'emptyText' in field ? field.emptyText : undefined;
  const isBare = kind === 'account' && isTyped(field);
  const rules = [
    ...(isOptional || (isBare && checkOf(field)) ? [] : [{ required: true, message: emptyText && t(emptyText) }]),
    ...(checkOf(field) ? [{ custom: (value: unknown, values: FormValues) => messageOf(field, { ...values, [key]: value }) }] : []),
  ];
  const isChosen = field.type === 'pick' || field.type === 'page';
  const asks = isChosen ? 'base.pleaseSelect' : isTyped(field) && kind !== 'long' ? 'base.pleaseEnter' : undefined;
  const row = {
    key,
    title: isBare ? undefined : t(title),
    placeholder: placeholder ?? (isBare ? title : isLocked ? undefined : asks),
    isShown,
    disabled: isLocked,
    readOnly: isLocked,
    rules,
    renderAfterItem: kind === 'account' ? <View style={{ height: 16 }} /> : undefined,
  };
  switch (field.type) {
    case 'text': {
      const { isNumeric, maxLength, autoComplete, onScan } = field;
      const suffix = onScan ? <ScanButton title={t(title)} onPress={onScan} /> : hint;
      const type = isNumeric ? 'number' : 'text';
      return { ...row, type, maxLength, autoComplete, suffix, suffixType: hint && 'popover', allowClear: isBare };
    }
    case 'email':
    case 'password':
      return { ...row, type: field.type, autoComplete: field.autoComplete, allowClear: isBare };
    case 'code':
      return { ...row, type: 'code', autoComplete: 'one-time-code', onSendCode: field.send, allowClear: isBare };
    case 'number':
      // One that is disabled could hardly be read.
      return {
        ...row,
        type: 'inputNumber',
        disabled: false,
        suffix: field.unit,
        maxDecimalLength: field.decimals,
        tooltip: hint && t(hint),
      };
    case 'date':
      return { ...row, type: 'date', valueFormat: datePattern(), formatTime: datePattern(), minDate: field.from };
    case 'pick':
      if (field.isOpen) return { ...row, type: 'radio', options: field.options, withCard: true, showLastBorder: false };
      return {
        ...row,
        type: 'pick',
        // In a list its text alone is dimmed, as that of its neighbours.
        disabled: isLocked && kind !== 'long',
        options: field.options,
        config: { layout: layoutOf(field.options) },
      };
    case 'page':
      return { ...row, type: 'page', routeName: field.route, params: field.params };
    case 'notes':
      return { ...row, type: 'textarea', maxLength: field.maxLength };
    case 'image':
      return { ...row, type: 'image' };
  }
}
