/*
 * Lets the user swipe between two previews of the overview and store one of them. The scroll
 * position decides the selection: a tap on a preview only scrolls to it, and the scroll events
 * then set `current`, which the bars, the radio state and the footer button follow. The stored
 * style changes only when the button is pressed.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useRef, useState } from 'react';
import { Pressable, ScrollView, useWindowDimensions, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useBusy } from '../../../core/hooks/useBusy';
import { usePageStyle } from '../../../core/session/pageStyle';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { lookStyles } from '../../../ui/look/colors';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { snapStyles } from '../../../ui/shared/lists/snap';
import { HomePreview } from './HomePreview';

/**
 * The order is the order on screen, and `onScroll` picks from it by the places 0 and 1. A third
 * entry would need another way to turn the offset into a place.
 */
const options = [
  { id: 'residence', title: 'homeStyle.residence' },
  { id: 'classic', title: 'homeStyle.classic' },
] as const;

/**
 * Space at both ends of the row. Taking it off the window width twice leaves a preview that sits
 * in the middle when its turn comes.
 */
const END = 80;
/**
 * Used by the layout and by `step` alike; if the two differed, the snapping would stop beside the
 * previews.
 */
const GAP = 50;
/**
 * Padding of the gradient that shows as a frame, taken off the width of the drawing on both sides.
 */
const RIM = 4;

/** How the new overview draws the station. */
export default function HomeStyle({ navigation }: ScreenProps<'/setting/appearance/homeStyle'>) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const { homeStyle, setHomeStyle } = usePageStyle();
  // Starts at the stored style and then belongs to this screen until it is applied.
  const [current, setCurrent] = useState(homeStyle);
  const [, run] = useBusy();
  const list = useRef<ScrollView>(null);
  const width = useWindowDimensions().width - 2 * END;
  // Distance between the left edges of two previews. In a window of 400 the width is 240 and the
  // step 290, so the selection changes once the offset passes 145.
  const step = width + GAP;

  // The size callback calls this without animation, which brings the stored style into view at
  // first and puts the selection back in place when the content changes its size.
  const scrollTo = (id: string, animated: boolean) =>
    list.current?.scrollTo({ x: step * options.findIndex((option) => option.id === id), animated });
  const apply = () =>
    run(async () => {
      // Stored before the overview is shown. The wait may outlast the screen, so it navigates only
      // while still focused; a failure here skips the navigation.
      await setHomeStyle(current);
      if (navigation.isFocused()) navigation.popTo('owner', { screen: 'owner/overview' });
    });

  const isStored = current === homeStyle;
  return (
    <Page
      contentStyle={styles.page}
      footer={<Button title={t(isStored ? 'homeStyle.current' : 'settingBtn')} disabled={isStored} onPress={apply} />}
    >
      <ScrollView
        ref={list}
        horizontal
        snapToInterval={step}
        decelerationRate="fast"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onContentSizeChange={() => scrollTo(current, false)}
        onScroll={({ nativeEvent }) => setCurrent(options[nativeEvent.contentOffset.x > step / 2 ? 1 : 0].id)}
        style={[styles.list, snapStyles.list]}
        contentContainerStyle={styles.previews}
      >
        {options.map(({ id, title }) => (
          <Pressable
            key={id}
            role="radio"
            aria-checked={id === current}
            onPress={() => scrollTo(id, true)}
            style={[styles.option, snapStyles.item, { width }]}
          >
            <LinearGradient colors={['#565B63', '#24272C']} style={styles.rim}>
              <HomePreview style={id} width={width - 2 * RIM} />
            </LinearGradient>
            <Text kind="title">{t(title)}</Text>
          </Pressable>
        ))}
      </ScrollView>
      <View style={styles.bars}>
        {options.map(({ id }) => (
          <View key={id} style={[styles.bar, id === current && styles.currentBar]} />
        ))}
      </View>
    </Page>
  );
}

const useStyles = lookStyles((colors) => ({
  page: { justifyContent: 'center', gap: 24, paddingVertical: 16 },
  list: { flexGrow: 0 },
  previews: { gap: GAP, paddingHorizontal: END },
  option: { alignItems: 'center', gap: 20 },
  rim: { padding: RIM, borderRadius: 26 },
  bars: { flexDirection: 'row', justifyContent: 'center', gap: 6 },
  bar: { width: 20, height: 4, borderRadius: 2, backgroundColor: colors.line },
  currentBar: { backgroundColor: colors.accent },
}));
