import { NavigationRouteContext } from '@react-navigation/native';
import { type ReactNode, useContext } from 'react';
import { type StyleProp, TouchableOpacity, type ViewStyle } from 'react-native';
import { openRoute } from '../../../base/navigationRef';
import type { RouteName } from '../../../base/routes';
import type { FormValues } from '../rules/types';
import { type ValuePageRow, valuePageOf } from '../valuePage';

/**
 * Opens the page on which a row's value is chosen. The page hands its choice to `onChange`, to the screen below (which takes it with
 * `useReturnedValue`), or to both.
 */
export function useValuePage(row: ValuePageRow, onChange?: (chosen: unknown) => void) {
  const route = useContext(NavigationRouteContext);
  return () => {
    const { name, params } = valuePageOf(row, route?.params, Date.now(), (record) => onChange?.(record));
    openRoute(name as RouteName, params);
  };
}

type Props = Omit<ValuePageRow, 'values'> & {
  value?: FormValues;
  topValue?: FormValues;
  disabled?: boolean;
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  onChange?: (chosen: unknown) => void;
};

/** A press area that opens a value page. */
export function CommonRouteLink({ value, topValue, disabled = false, activeOpacity = 0.85, style, children, onChange, ...row }: Props) {
  const open = useValuePage({ ...row, values: value ?? topValue }, onChange);
  return (
    <TouchableOpacity accessibilityRole="button" activeOpacity={activeOpacity} disabled={disabled} onPress={open} style={style}>
      {children}
    </TouchableOpacity>
  );
}
