/*
 * Guides the user through three swipeable pages: a preview of each look, then a page where one is
 * chosen. The scroll offset decides the current page, and that page together with the selected
 * look decides the dark or light colours of the whole screen. Confirming applies the look and then
 * moves on; skipping moves on without applying anything. Where it goes next depends on the route
 * params, which differ between a sign-in and other entries.
 */
import { useRef, useState } from 'react';
import { Pressable, ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../../assets/images/Backdrop';
import { openRoute } from '../../base/navigationRef';
import type { RouteName, ScreenProps } from '../../base/routes';
import { useUITheme } from '../../core/session/pageStyle';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { TButton } from '../../ui/newui/TButton';
import { LookCard } from './LookCard';
import { LookPreview } from './LookPreview';
import { lookOptions } from './lookOptions';
import { useEndSessionOnBack } from './useEndSessionOnBack';

/**
 * isLogin tells the two shapes apart. When it is true, routeName is a pair of a screen name and
 * its params; otherwise it is a plain name, with optional params in step.
 */
type Page = { routeName: RouteName; step?: object; isLogin?: false } | { routeName: [name: RouteName, params: object]; isLogin: true };

/**
 * Merges this screen's params into the shared route table, which is what lets ScreenProps below
 * accept the path as a key. It affects types only.
 */
declare module '../../base/routes' {
  interface RouteParams {
    '/common/guide/home-style': Page;
  }
}

type Props = ScreenProps<'/common/guide/home-style'>;

/**
 * Matched to lookOptions by index, so the order here has to follow the order there, and a new look
 * needs a hint of its own.
 */
const hints = ['guide.tech.tips', 'guide.classic.tips'];

/** Shows an owner both looks of the app at the first sign-in and lets them choose one. */
export default function ScrollViewSwipe({ navigation, route }: Props) {
  const { t } = useI18nFormat();
  const { width } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const { toggleUI } = useUITheme();
  useEndSessionOnBack();
  // Index of the visible page: 0 and 1 are the previews, 2 is the choice. The bars, the colour
  // rule and the scroll content all count on exactly two looks before the choice page.
  const [current, setCurrent] = useState(0);
  // Starts with the new look selected, so confirming without touching a card applies the new look.
  // Pressing a card changes just this local value, which recolours the page at once; the app
  // itself changes on confirmation.
  const [isNewUI, setNewUI] = useState(true);
  const pages = useRef<ScrollView>(null);
  // The last page already wears the look that is selected on it.
  const isDark = current === 2 ? isNewUI : current === 0;
  const color = isDark ? '#fff' : '#111';

  // Used by the bars and by the next link of a preview page. Setting the index here marks the
  // target bar without waiting for the scroll to begin; scroll events then go on updating it from
  // the offset.
  const turnTo = (place: number) => {
    pages.current?.scrollTo({ x: place * width, animated: true });
    setCurrent(place);
  };

  // Leaves the guide without touching the look, so it serves both the confirm button and the link
  // for later.
  const goOn = () => {
    const { params } = route;
    if (params.isLogin) {
      const [name, home] = params.routeName;
      // Replaces the whole stack, so going back from the home screen cannot return to the guide.
      navigation.reset({ index: 0, routes: [{ name, params: home }] });
    } else {
      openRoute(params.routeName, params.step);
    }
  };

  // The page index is the offset divided by the window width, rounded: at width 400 an offset of
  // 190 still counts as page 0 and 210 as page 1. This holds because each page is exactly one
  // window wide, so the views around the pager must not add horizontal padding.
  return (
    <View style={[styles.page, { paddingTop: top + 16, backgroundColor: isDark ? AppTheme.newBgColor : '#fff' }]}>
      <Backdrop dark={isDark} color={isDark ? AppTheme.newButtonColor : AppTheme.buttonColor} />
      <View style={styles.bars}>
        {[0, 1, 2].map((place) => (
          <Pressable
            key={place}
            accessibilityRole="button"
            accessibilityLabel={`${place + 1} / 3`}
            aria-selected={place === current}
            hitSlop={16}
            onPress={() => turnTo(place)}
            style={[styles.bar, place === current && styles.currentBar]}
          />
        ))}
      </View>
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setCurrent(Math.round(nativeEvent.contentOffset.x / width))}
      >
        {lookOptions.map((option, place) => (
          <View key={option.title} style={[styles.look, { width }]}>
            <Text allowFontScaling={false} style={[styles.title, { color }]}>
              {t(option.title)}
            </Text>
            <LookPreview isNewUI={option.isNewUI} width={200} />
            <Text allowFontScaling={false} style={[styles.hint, { color }]}>
              {t(hints[place])}
            </Text>
            <Text allowFontScaling={false} role="button" style={[styles.later, { color }]} onPress={() => turnTo(place + 1)}>
              {`${t('base.next')} ›`}
            </Text>
          </View>
        ))}
        <ScrollView style={{ width }} contentContainerStyle={[styles.choice, { paddingBottom: bottom + 20 }]}>
          <Text allowFontScaling={false} style={[styles.title, { color }]}>
            {t('guide.homeStyle.title')}
          </Text>
          {lookOptions.map((option) => (
            <LookCard
              key={option.title}
              option={option}
              isDark={isDark}
              isSelected={option.isNewUI === isNewUI}
              onPress={() => setNewUI(option.isNewUI)}
            />
          ))}
          <Text allowFontScaling={false} style={[styles.hint, { color }]}>
            {t('guide.homeStyle.tips')}
          </Text>
          <TButton
            title={t('settingBtn')}
            onPress={() => {
              // The look is applied before navigating, so the switch has already been requested
              // when the next screen opens.
              toggleUI(isNewUI);
              goOn();
            }}
          />
          <Text allowFontScaling={false} role="button" style={[styles.later, { color }]} onPress={goOn}>
            {t('captureRods.setupLater')}
          </Text>
        </ScrollView>
      </ScrollView>
    </View>
  );
}

const styles = myStyleSheet.create({
  page: { flex: 1 },
  bars: { flexDirection: 'row', justifyContent: 'center', gap: 8, marginBottom: 16 },
  bar: { width: 24, height: 4, borderRadius: 2, backgroundColor: '#7F8489' },
  currentBar: { width: 48, backgroundColor: AppTheme.newButtonColor },
  look: { alignItems: 'center', justifyContent: 'center', gap: 28, paddingHorizontal: 32 },
  title: { fontSize: 24, fontWeight: 'bold', textAlign: 'center' },
  hint: { fontSize: 14, lineHeight: 21, textAlign: 'center' },
  choice: { flexGrow: 1, justifyContent: 'center', gap: 20, paddingHorizontal: 20 },
  later: { alignSelf: 'center', padding: 8, fontSize: 14 },
});
