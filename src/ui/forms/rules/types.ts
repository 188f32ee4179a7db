import type { ReactElement, ReactNode } from 'react';

export type FormValues = Record<string, unknown>;
export type FormErrors = Record<string, string>;

/** What a value page hands back, and what a form holds for a row that is filled by one. */
export interface PickedRecord {
  text?: string;
  value?: unknown;
  [member: string]: unknown;
}

type Message = string | null | undefined;

/** One rule may carry several tests; they run in the order in which they stand here. */
export interface FormRule {
  required?: boolean;
  pattern?: RegExp;
  minLength?: number;
  maxLength?: number;
  custom?: (value: unknown, values: FormValues) => Message;
  validator?: (value: unknown, values: FormValues) => Message | Promise<Message>;
  /** Replaces the default text of the tests, except that of `custom`. */
  message?: string;
}

export type FieldType =
  | 'text'
  | 'email'
  | 'password'
  | 'code'
  | 'number'
  | 'inputNumber'
  | 'textarea'
  | 'switch'
  | 'date'
  | 'pick'
  | 'page'
  | 'image'
  | 'radio'
  | 'checkbox'
  | 'custom';

/** Rows of a classic form whose value is chosen on a page of its own. */
export const pagePickTypes = [
  'address',
  'currency',
  'profitSet',
  'region',
  'AIModeRegionOrTimeZone',
  'time-zone',
  'jurisdiction',
  'wifiList',
  'work-model',
  'page',
  'organize',
  'cabinetAppearance',
  'platformCode',
] as const;

export type RowType =
  | (typeof pagePickTypes)[number]
  | 'text'
  | 'textUncontrolled'
  | 'account'
  | 'password'
  | 'inputNumber'
  | 'image'
  | 'date'
  | 'time'
  | 'pick'
  | 'customize-pick'
  | 'button'
  | 'switch';

/** A field of a new-look form, or a section when `fields` is not empty. Members not named here go to the field's control. */
export interface FormFieldOption {
  key: string;
  type?: FieldType;
  title?: string;
  titleName?: string;
  placeholder?: string;
  isRequired?: boolean;
  rules?: FormRule[];
  condition?: boolean | ((value: unknown, values: FormValues, field: FormFieldOption) => boolean);
  isShown?: boolean;
  fields?: FormFieldOption[];
  collapsible?: boolean;
  renderAfterItem?: ReactElement | null;
  withCard?: boolean;
  render?: (value: unknown, report: (value: unknown) => void) => ReactNode;
  [member: string]: unknown;
}

/** A row of a classic form. It is shown only when `isShown` is true. Members not named here go to the row's item. */
export interface FormItemOption {
  key: string;
  type?: RowType;
  title?: string;
  isShown?: boolean;
  isRequired?: boolean;
  // biome-ignore lint/suspicious/noExplicitAny: each row knows the type of its own value
  verify?: (value: any) => Message | undefined;
  /** The row may stay empty, but a value that fails `verify` stops the submit. */
  verifyed?: boolean;
  disabled?: boolean;
  onPress?: (row: Omit<FormItemOption, 'key'>) => void;
  [member: string]: unknown;
}
