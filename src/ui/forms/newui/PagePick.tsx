/*
 * Shows a chosen value as text and opens a page for choosing another. The page receives the
 * current value, extra parameters and an `onSelect` callback through the route; calling it updates
 * the text at once and then reports to the owner. A later change of `value` from outside sets the
 * text anew.
 */
import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { openRoute } from '../../../base/navigationRef';
import type { RouteName } from '../../../base/routes';
import type { PickedRecord } from '../rules/types';
import { useOnChange } from '../useOnChange';
import { ValueField, type ValueFieldProps } from './ValueField';

export type PagePickProps = ValueFieldProps & {
  value?: PickedRecord | string | number | null;
  /** Receives the chosen record, or its value with `callbackType` "value". */
  onChange?: (chosen: unknown) => void;
  routeName?: RouteName;
  params?: Record<string, unknown>;
  callbackType?: string;
  /** The page finds the current value under this name. */
  keyName?: string;
  labelWrapperStyle?: StyleProp<ViewStyle>;
  inputWrapperStyle?: StyleProp<ViewStyle>;
};

/**
 * A record gives its `text`, a plain value is its own text, and null gives an empty one.
 */
const textOf = (value: PagePickProps['value']) => String((value && typeof value === 'object' ? value.text : value) || '');

/** A field whose value is chosen on a page of its own. */
export function PagePick({
  value,
  onChange,
  routeName,
  params,
  callbackType = 'item',
  keyName,
  disabled = false,
  labelWrapperStyle,
  inputWrapperStyle,
  ...field
}: PagePickProps) {
  const [text, setText] = useState(() => textOf(value));
  useOnChange(value, () => setText(textOf(value)));

  const onSelect = (item: PickedRecord) => {
    // An item with an empty text and the value 7 shows "7".
    setText(String(item.text || (item.value ?? '')));
    onChange?.(callbackType === 'value' ? item.value : item);
  };
  // Later members win: `params` can replace the value under `keyName`, but not `onSelect`. Without
  // a `routeName` a press does nothing.
  const open = () => routeName && openRoute(routeName, { ...(keyName && { [keyName]: value }), ...params, onSelect });

  return (
    <ValueField
      {...field}
      text={text}
      textStyle={disabled && { opacity: 0.5 }}
      isLocked={disabled}
      onPress={open}
      labelStyle={labelWrapperStyle}
      boxStyle={inputWrapperStyle}
    />
  );
}
