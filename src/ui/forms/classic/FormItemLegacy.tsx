import type { ComponentType } from 'react';
import { PAGE_PICK_TYPES } from '../rules/rowRules';
import { ButtonItem } from './ButtonItem';
import { DateItem } from './DateItem';
import { ImageItem } from './ImageItem';
import { NumberItem } from './NumberItem';
import { PagePickItem } from './PagePickItem';
import { SelectItem } from './SelectItem';
import { SwitchItem } from './SwitchItem';
import { TextItem, UncontrolledTextItem } from './TextItem';

// The members of a row reach its item under their own names, whatever the item.
// biome-ignore lint/suspicious/noExplicitAny: see above
type Item = ComponentType<any>;

const ITEMS: Record<string, Item | undefined> = {
  image: ImageItem,
  date: DateItem,
  time: DateItem,
  pick: SelectItem,
  'customize-pick': SelectItem,
  button: ButtonItem,
  switch: SwitchItem,
  textUncontrolled: UncontrolledTextItem,
  inputNumber: NumberItem,
};

export type FormItemLegacyProps = { type?: string; [property: string]: unknown };

/** The item that a row's type asks for; a text when it names none. */
export function FormItemLegacy(props: FormItemLegacyProps) {
  const { type = 'text' } = props;
  const Chosen = PAGE_PICK_TYPES.has(type) ? (PagePickItem as Item) : (ITEMS[type] ?? (TextItem as Item));
  return <Chosen {...props} />;
}
