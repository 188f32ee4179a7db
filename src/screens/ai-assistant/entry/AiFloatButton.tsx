/*
 * Shows the assistant's button docked at the left or right edge, provided the user has it enabled
 * and it is offered in their region. useFloating supplies the place, the pose and the gesture, and
 * this code turns them into two nested views: the outer one carries the dock position and the
 * drag, the inner one the slide and fade of collapsing. Keeping them apart lets a drag follow the
 * finger at once while the pose changes with a transition. A press on an expanded button calls
 * onHideAI with the settings route.
 */
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Reanimated from 'react-native-reanimated';
import { Config } from '../../../base/config';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { Emblem } from '../Emblem';
import { isAssistantOffered } from '../shared/availability';
import { useFloating } from './useFloating';

type Props = { onHideAI: (route: '/setting/lab/aiBot') => void };

const BEYOND_EDGE = 10;
/**
 * The tab is 80 wide and starts 10 beyond the edge, so 70 show when it is expanded and 25 after
 * this slide.
 */
const COLLAPSE_SLIDE = 45;

/** Floats over the owner's pages; the root decides over which. */
export default function AiFloatButton({ onHideAI }: Props) {
  // A missing flag counts as off. The selector yields a plain boolean, so other changes in the
  // store do not render this again.
  const isOffered = useAppSelector(
    ({ app: { appUserInfo } }) => appUserInfo.enableAIAgent === true && isAssistantOffered(Config.HEADER_KEY, appUserInfo.region),
  );
  // Floating is mounted only when the button is offered, so storage is not read and no timer runs
  // for other users.
  return isOffered ? <Floating open={() => onHideAI('/setting/lab/aiBot')} /> : null;
}

function Floating({ open }: { open: () => void }) {
  const { t } = useI18nFormat();
  const { place, isCollapsed, drag, pan, press } = useFloating(open);
  // There is no place until storage has been read; drawing earlier would make the button jump from
  // a default place to the stored one.
  if (!place) return null;

  const isLeft = place.side === 'left';
  // The slide leads outwards, so its sign depends on the side: -45 at the left, 45 at the right.
  const slide = isCollapsed ? (isLeft ? -COLLAPSE_SLIDE : COLLAPSE_SLIDE) : 0;
  // At the left edge the whole tab is mirrored, which puts its padding and the arrow on the inward
  // side there too and turns the arrow round. The emblem is mirrored a second time, so it reads
  // the right way.
  return (
    <View style={styles.layer}>
      <Animated.View style={[styles.dock, { bottom: place.bottom, [place.side]: -BEYOND_EDGE, transform: drag.getTranslateTransform() }]}>
        <GestureDetector gesture={pan}>
          <Reanimated.View
            style={{
              opacity: isCollapsed ? 0.4 : 1,
              transform: [{ translateX: slide }],
              transitionProperty: ['opacity', 'transform'],
              transitionDuration: 300,
            }}
          >
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={t('aiBot.open')}
              aria-expanded={!isCollapsed}
              onPress={press}
              style={[styles.tab, isLeft && styles.turned]}
            >
              <View style={styles.arrow}>{isCollapsed && <CustomIcon name="icon_app_lab_collapse_16" size={16} color="#fff" />}</View>
              <View style={[isLeft && styles.turned, isCollapsed && styles.behindArrow]}>
                <Emblem size={40} />
              </View>
            </Pressable>
          </Reanimated.View>
        </GestureDetector>
      </Animated.View>
    </View>
  );
}

/**
 * The layer covers its parent but lets touches through to the page, and its hidden overflow cuts
 * off what reaches past the edge.
 */
const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, overflow: 'hidden', pointerEvents: 'box-none' },
  // The room that the collapsed button has left takes no touches.
  dock: { position: 'absolute', pointerEvents: 'box-none' },
  tab: {
    width: 80,
    height: 52,
    justifyContent: 'center',
    paddingLeft: 5,
    borderRadius: 26,
    borderWidth: 1,
    borderColor: 'rgba(187, 128, 255, 0.45)',
    backgroundColor: '#2D2740',
    boxShadow: '0px 4px 14px rgba(0, 0, 0, 0.45)',
  },
  behindArrow: { opacity: 0.4 },
  turned: { transform: [{ scaleX: -1 }] },
  // It is gone once a drag begins, and would take that drag along.
  arrow: { position: 'absolute', left: 6, zIndex: 1, pointerEvents: 'none' },
});
