import type { StackNavigationOptions } from '@react-navigation/stack';
import { AppTheme } from '../theme';
import type { TabIcons } from './rows';

/** What a page tells the header and, when it is a tab, the tab bar. The title is a key; it is translated where it is shown. */
export interface PageOptions extends StackNavigationOptions {
  icons?: TabIcons;
  drawing?: string[];
}

export function ScreenOptions(title?: string, icons?: TabIcons, drawing?: string[]): PageOptions {
  const color = AppTheme.buttonColor;
  return {
    title,
    headerShown: true,
    headerTintColor: '#fff',
    headerTitleStyle: { fontSize: 18 },
    headerTitleAlign: 'center',
    headerStyle: { height: 98, backgroundColor: color, elevation: 0, borderBottomWidth: 0, shadowColor: color, shadowOpacity: 0 },
    ...(icons && { icons, drawing }),
  };
}
