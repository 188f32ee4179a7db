import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { navigate } from '../../../base/navigationRef';
import { type ItemProps, ItemRow } from './ItemRow';
import { RowArrow } from './ValueRow';

export type ButtonItemProps = ItemProps & {
  /** The page that a press opens. */
  route?: string;
  params?: object;
  buttonStyle?: { text?: StyleProp<TextStyle> };
  /** null for none. */
  suffix?: ReactNode;
  onClick?: () => void;
};

/** A row that opens a page or does something. */
export function ButtonItem({ route, params, buttonStyle, suffix = <RowArrow />, onClick, ...row }: ButtonItemProps) {
  return (
    <ItemRow
      {...row}
      kind="button"
      titleStyle={buttonStyle?.text}
      end={suffix}
      isButton
      onPress={() => {
        if (route) navigate(route, params);
        onClick?.();
      }}
    />
  );
}
