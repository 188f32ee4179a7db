import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** The space that keeps a page's last button clear of the phone's navigation area. */
export const useSafeBottomHeight = () => useSafeAreaInsets().bottom + 20;
