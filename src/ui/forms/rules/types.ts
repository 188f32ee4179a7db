import type { ReactElement, ReactNode } from 'react';
import type { StyleProp, TextInputProps, TextStyle } from 'react-native';
import type { RouteName } from '../../../base/routes';
import type { ValuePage } from '../valuePage';
import type { FieldOption } from './optionPanel';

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

/** What the rows and fields of both kits take for their controls. */
type ControlMembers = Pick<TextInputProps, 'keyboardType' | 'maxLength' | 'autoComplete'> & {
  disabled?: boolean;
  readOnly?: boolean;
  placeholder?: string;
  suffix?: ReactNode;
  maxDecimalLength?: number;
  options?: FieldOption[] | null;
  config?: { layout?: string; hideHeader?: boolean; alwaysShowText?: boolean; pressBefore?: () => boolean };
  /** The pattern in which a date is shown, and the order of its wheels. */
  valueFormat?: string;
  formatTime?: string;
  minDate?: string;
  params?: object;
};

/** A field of a new-look form, or a section when `fields` is not empty. Its title is a finished text, its placeholder a key. */
export type FormFieldOption = ControlMembers & {
  key: string;
  type?: FieldType;
  title?: string;
  titleName?: string;
  isRequired?: boolean;
  rules?: FormRule[];
  condition?: boolean | ((value: unknown, values: FormValues, field: FormFieldOption) => boolean);
  isShown?: boolean;
  fields?: FormFieldOption[];
  collapsible?: boolean;
  renderAfterItem?: ReactElement | null;
  render?: (value: unknown, report: (value: unknown) => void) => ReactNode;
  allowClear?: boolean;
  suffixType?: string;
  onSendCode?: () => Promise<boolean>;
  tooltip?: ReactNode;
  routeName?: RouteName;
  /** Of a "radio" field. */
  withCard?: boolean;
  showLastBorder?: boolean;
};

/** A row of a classic form. It is shown only when `isShown` is true. Its texts are finished ones. */
export type FormItemOption = ControlMembers & {
  key: string;
  type?: RowType;
  title?: string;
  isShown?: boolean;
  isRequired?: boolean;
  /** false hides the star and keeps the row required. */
  showRequired?: boolean;
  /** An explanation behind an info icon. */
  message?: string;
  textAlign?: 'left' | 'center' | 'right';
  // biome-ignore lint/suspicious/noExplicitAny: each row knows the type of its own value
  verify?: (value: any) => Message | undefined;
  /** The row may stay empty, but a value that fails `verify` stops the submit. */
  verifyed?: boolean;
  /** Of an "inputNumber" row: hears the message under it, also while it is being typed in. */
  onMessage?: (message: Message) => void;
  onPress?: (row: Omit<FormItemOption, 'key'>) => void;
  /** The page of a row whose value is chosen on one. */
  route?: ValuePage;
  withCommonPrefix?: boolean;
  extraParams?: object;
  displayText?: string;
  requiredStyle?: unknown;
  placeholderAndSuffix?: ReactNode;
  /** Of a "button" row. */
  buttonStyle?: { text?: StyleProp<TextStyle> };
  onClick?: () => void;
};
