import { useRef } from 'react';
import type { TextInputProps } from 'react-native';

type Field = { key: string; type?: string; isShown?: boolean; readOnly?: unknown };
type Focusable = { focus(): void } | null;

const TYPED = ['text', 'email', 'password', 'code'];

/**
 * For the fields of a form, in their order: the keyboard's "next" leads from each text field to the following one, and "done" in the last
 * one does what the form's button does.
 */
export function useFieldChain(done: () => void) {
  const inputs = useRef<Record<string, Focusable>>({});
  return <F extends Field>(fields: F[]): F[] => {
    const typed = fields.filter(({ type = 'text', isShown, readOnly }) => TYPED.includes(type) && isShown !== false && !readOnly);
    return fields.map((field) => {
      const place = typed.indexOf(field);
      if (place < 0) return field;
      const next = typed[place + 1]?.key;
      const keys: TextInputProps = {
        returnKeyType: next ? 'next' : 'done',
        submitBehavior: next ? 'submit' : 'blurAndSubmit',
        onSubmitEditing: () => (next ? inputs.current[next]?.focus() : done()),
      };
      const ref = (input: Focusable) => {
        inputs.current[field.key] = input;
      };
      return { ...field, ...keys, ref };
    });
  };
}
