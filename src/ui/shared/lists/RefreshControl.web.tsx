import type { RefreshControlProps } from 'react-native';
import { Spinner } from '../progress/Spinner';
import { PullToRefresh } from './PullToRefresh';

/** Browsers have no refresh control: the scroll view hands itself in as the child of this one. */
export function RefreshControl({ refreshing, onRefresh, tintColor, style, children }: RefreshControlProps) {
  const color = typeof tintColor === 'string' ? tintColor : undefined;
  return (
    <PullToRefresh refreshing={refreshing} onRefresh={() => onRefresh?.()} header={() => <Spinner size={28} color={color} />} style={style}>
      {children}
    </PullToRefresh>
  );
}
