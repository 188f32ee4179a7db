import { useHeaderHeight } from '@react-navigation/elements';
import type { StackNavigationOptions } from '@react-navigation/stack';
import { LinearGradient } from 'expo-linear-gradient';
import { type ComponentType, type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUITheme } from '../core/session/pageStyle';
import { HasBackdrop, LookProvider, useUserLook } from '../ui/look/look';
import { BackButton, type WayBack } from './BackButton';

export interface PageThemeOptions {
  /** A picture that fills its parent, behind the content in the new look. */
  imageBg?: ReactNode;
  /** The new look for everybody, whatever the user chose. */
  newUI?: boolean;
  /** Space above the content in the new look; the header's height when not given. */
  paddingTop?: number;
  /** `withNewTheme` only. */
  showBackButton?: boolean;
}

interface Navigation extends WayBack {
  setOptions(options: StackNavigationOptions): void;
}

const pageColor = '#16171B';
const Nothing = () => null;

/** In the new look: a dark page with a soft gradient at the top, under a transparent header. */
export function withTheme<Props extends object>(
  Screen: ComponentType<Props>,
  headerOptions: StackNavigationOptions = {},
  { imageBg, newUI = false, paddingTop }: PageThemeOptions = {},
): ComponentType<Props> {
  return function ThemedPage(props) {
    const { navigation, route } = props as unknown as { navigation: Navigation; route?: { params?: object } };
    const headerHeight = useHeaderHeight();
    const isNew = useUserLook(route?.params) === 'new' || newUI;

    useEffect(() => {
      // A transparent header would still draw the background that the route gives it.
      navigation.setOptions({ headerTransparent: isNew, headerBackground: isNew ? Nothing : undefined, ...headerOptions });
    }, [navigation, isNew]);

    if (!isNew) return <Screen {...props} />;

    return (
      <View style={[styles.page, { paddingTop: paddingTop ?? (headerHeight || 106) }]}>
        <LinearGradient colors={['#30353B', pageColor]} style={styles.gradient} />
        {imageBg}
        <LookProvider look="new">
          <HasBackdrop value>
            <Screen {...props} />
          </HasBackdrop>
        </LookProvider>
      </View>
    );
  };
}

/** The same, with the round back button in the header. Options given by the caller replace the defaults as a whole. */
export function withNewTheme<Props extends object>(
  Screen: ComponentType<Props>,
  headerOptions: StackNavigationOptions = {},
  themeOptions: PageThemeOptions = { newUI: true },
): ComponentType<Props> {
  const { showBackButton = true } = themeOptions;
  const Page = withTheme(Screen, headerOptions, themeOptions);
  return function NewThemedPage(props) {
    const { navigation } = props as unknown as { navigation: Navigation };
    useEffect(() => {
      if (showBackButton) navigation.setOptions({ headerLeft: () => <BackButton navigation={navigation} isNew />, ...headerOptions });
    }, [navigation]);
    return <Page {...props} />;
  };
}

/** Draws one part of a screen in the user's look; all other properties go to the one that is drawn. */
export function AdvancedThemedContainer<Props extends object>({
  NewUIComponent,
  OldUIComponent,
  ...props
}: Props & { NewUIComponent: ComponentType<Props>; OldUIComponent: ComponentType<Props> }) {
  const { isNewUI } = useUITheme();
  const Part = isNewUI ? NewUIComponent : OldUIComponent;
  return <Part {...(props as unknown as Props)} />;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: pageColor },
  gradient: { position: 'absolute', top: 0, left: 0, right: 0, height: 446 },
});
