import { DarkTheme, DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { AppState, I18nManager, LogBox, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { noteFront } from '../base/away';
import { showAppPush_ODM } from '../base/brandFeatures';
import { buildSettings, Config } from '../base/config';
import { currentRouteName, navigationRef, openRoute } from '../base/navigationRef';
import type { RouteName } from '../base/routes';
import { useIsDrawn } from '../core/hooks/useIsDrawn';
import { PageStyleProvider, useUITheme } from '../core/session/pageStyle';
import { store, useAppSelector } from '../core/store';
import { ErrorBoundary } from '../navigation/ErrorBoundary';
import { PageError } from '../navigation/PageError';
import { setBackFallback } from '../platform/back';
import { start as startCrashReporter } from '../platform/crash';
import { expose } from '../platform/development';
import { KeyboardArea } from '../platform/keyboard';
import { hide as hideSplash, keep as keepSplash } from '../platform/splash';
import { AppTheme } from '../theme';
import { Toast } from '../ui/classic/Toast';
import { ToastHost } from '../ui/shared/overlays/ToastHost';
import { AppStack, firstPageShown } from './AppStack';
import { listenForNotices } from './notices';
import { Overlay } from './Overlay';
import { calcShouldShowBleToast, isDirectRoute, mayShowAssistant } from './routeRules';
import './screens';
import { askForNotices, begin, type FirstPage } from './start';

keepSplash();
LogBox.ignoreAllLogs();
AppState.addEventListener('change', (state) => noteFront(state !== 'background'));
setBackFallback(() => navigationRef.isReady() && navigationRef.canGoBack() && navigationRef.goBack());
if (Config.HEADER_KEY === 'CRV') startCrashReporter(buildSettings.crashKey, { unhandledRejections: false });
if (showAppPush_ODM) listenForNotices().catch((error) => console.log('Notices cannot be opened:', error));
if (I18nManager.isRTL) {
  I18nManager.allowRTL(false);
  I18nManager.forceRTL(false);
}

// In a browser titles would otherwise have another font than all texts.
const fonts = Object.fromEntries(
  Object.entries(DefaultTheme.fonts).map(([weight, font]) => [weight, { ...font, fontFamily: font.fontFamily.replace('system-ui, ', '') }]),
) as typeof DefaultTheme.fonts;
const light = { ...DefaultTheme, fonts };
const dark = { ...DarkTheme, fonts, colors: { ...DarkTheme.colors, background: AppTheme.newBgColor, text: '#FFFFFF' } };

export function App() {
  // In the very first render, so that storage and cloud requests run while the remaining modules load.
  const [beginning] = useState(begin);
  const [start, setStart] = useState<Awaited<typeof beginning>>();
  useEffect(() => {
    beginning.then(setStart);
  }, [beginning]);

  return (
    <Provider store={store}>
      <GestureHandlerRootView style={styles.root}>
        <KeyboardArea>
          <SafeAreaProvider>
            {start && (
              <PageStyleProvider stored={start.style}>
                <Pages firstPage={start.firstPage} />
              </PageStyleProvider>
            )}
          </SafeAreaProvider>
        </KeyboardArea>
      </GestureHandlerRootView>
    </Provider>
  );
}

function Pages({ firstPage }: { firstPage?: FirstPage }) {
  const { isNewUI } = useUITheme();
  const forceDarkTheme = useAppSelector(({ app }) => app.forceDarkTheme);
  const [route, setRoute] = useState('loading');
  const isDark = (isNewUI || forceDarkTheme) && !isDirectRoute(route);

  useEffect(() => {
    hideSplash();
    // Not earlier: whoever finds the handles expects those of the navigation among them.
    expose({ state: store.getState });
    if (showAppPush_ODM) askForNotices();
  }, []);
  const pageShown = () => {
    firstPageShown();
    setRoute((last) => currentRouteName() ?? last);
  };

  return (
    <View style={styles.root}>
      <StatusBar style="light" />
      <NavigationContainer
        ref={navigationRef}
        theme={isDark ? dark : light}
        documentTitle={{ enabled: false }}
        initialState={firstPage && { index: firstPage.pages.length - 1, routes: firstPage.pages }}
        onReady={() => {
          if (!firstPage) return;
          pageShown();
          firstPage.settle();
        }}
        onStateChange={pageShown}
      >
        {/* Catches render errors outside any page: headers and tab bars. Another try starts again at the loading page. */}
        <ErrorBoundary fallback={(retry) => <PageError onRetry={retry} />}>
          <AppStack />
        </ErrorBoundary>
      </NavigationContainer>
      <ErrorBoundary resetKey={route}>
        <Overlays route={route} />
      </ErrorBoundary>
    </View>
  );
}

/** Toasts, dialogs and the assistant's button. They mount after the first paint, so as not to delay it. */
function Overlays({ route }: { route: string }) {
  const { isNewUI } = useUITheme();
  const { appUserInfo, token } = useAppSelector(({ app }) => app);
  const isDrawn = useIsDrawn();
  const [isStarted, setStarted] = useState(false);
  // The send sheets mount late; a command sent before that waits for them.
  useEffect(() => {
    const timer = setTimeout(setStarted, 2000, true);
    return () => clearTimeout(timer);
  }, []);

  if (!isDrawn) return null;
  const showsAssistant = isNewUI && !!token && appUserInfo.enableAIAgent === true && mayShowAssistant(route);
  return (
    <>
      <Toast />
      {calcShouldShowBleToast(route) && <Overlay name="BleLinkLostDialog" />}
      {isStarted && <Overlay name="SendModalProvider" />}
      {showsAssistant && <Overlay name="AiFloatButton" onHideAI={(name: RouteName) => openRoute(name)} />}
      <ToastHost />
    </>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
