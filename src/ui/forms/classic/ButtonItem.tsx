/*
 * Draws a form row that acts as a button, with an arrow at its end unless another suffix is given.
 * Its press goes through `usePress` with the double-tap time as guard.
 */
import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { openRoute } from '../../../base/navigationRef';
import type { RouteName } from '../../../base/routes';
import { DOUBLE_TAP_MS } from '../../shared/press/pressGuard';
import { usePress } from '../../shared/press/usePress';
import { type ItemProps, ItemRow } from './ItemRow';
import { RowArrow } from './ValueRow';

export type ButtonItemProps = ItemProps & {
  /** The page that a press opens. */
  route?: RouteName;
  params?: object;
  buttonStyle?: { text?: StyleProp<TextStyle> };
  /** null for none. */
  suffix?: ReactNode;
  onClick?: () => void;
};

/** A row that opens a page or does something. */
export function ButtonItem({ route, params, buttonStyle, suffix = <RowArrow />, onClick, ...row }: ButtonItemProps) {
  const press = usePress(
    () => {
      // Route and handler do not exclude each other: with both, the page is opened first and
      // `onClick` runs after it.
      if (route) openRoute(route, params);
      onClick?.();
    },
    { guardMs: DOUBLE_TAP_MS },
  );
  return <ItemRow {...row} kind="button" titleStyle={buttonStyle?.text} end={suffix} isButton onPress={press} />;
}
