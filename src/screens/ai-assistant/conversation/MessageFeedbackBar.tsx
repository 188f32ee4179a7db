/*
 * Offers copy, like and dislike for an answer. Which icon is filled follows from message.feedback
 * alone; local state covers just the like request under way and the open sheet. A like is sent or
 * withdrawn from here, while a dislike only opens DislikeSheet, which sends the rating itself.
 */
import { useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { toastHost } from '../../../base/toast';
import { useBusy } from '../../../core/hooks/useBusy';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { rate, withdrawRating } from '../chat/chat';
import type { AiChatMessage } from '../chat/records';
import { DislikeSheet } from './DislikeSheet';
import { ThreeQuarterCircleLoader } from './ThreeQuarterCircleLoader';

/**
 * LARGE goes with a new like or the opening of the dislike sheet, SMALL with a like taken back.
 */
const LARGE = { to: 1.3, duration: 200 };
const SMALL = { to: 1.2, duration: 150 };

/**
 * With LARGE the icon grows to 1.3 in 200 ms and then springs back to 1; the damping ratio below 1
 * makes it swing past 1 before it rests.
 */
const bounce = (scale: SharedValue<number>, { to, duration }: typeof LARGE) =>
  scale.set(withSequence(withTiming(to, { duration }), withSpring(1, { dampingRatio: 0.4, duration: 400 })));

/** Copy, like and dislike. Only a like withdraws a dislike. */
export function MessageFeedbackBar({ message, onCopy }: { message: AiChatMessage; onCopy: () => void }) {
  const { t } = useI18nFormat();
  const [isLiking, run] = useBusy();
  const [isAskingWhy, setAskingWhy] = useState(false);
  // The scales live here and not in Control, because the loader replaces the like control during a
  // request and the bounce starts while toggleLike is still running.
  const likeScale = useSharedValue(1);
  const dislikeScale = useSharedValue(1);
  const isLiked = message.feedback === 'LIKE';
  const isDisliked = message.feedback === 'DISLIKE';

  const tellFailure = () => toastHost.show(t('common.networkError'));
  const toggleLike = async () => {
    if (isLiked) {
      await withdrawRating(message, 'LIKE');
      return bounce(likeScale, SMALL);
    }
    // This is not awaited, so the like goes ahead without it. It needs a catch of its own, since
    // run sees only the failures of what toggleLike awaits.
    if (isDisliked) withdrawRating(message, 'DISLIKE').catch(tellFailure);
    // When this rejects, the success toast and the bounce are skipped and run calls tellFailure.
    await rate(message, 'LIKE');
    toastHost.show(t('AiBot.likeSuccess'));
    bounce(likeScale, LARGE);
  };
  const dislike = () => {
    // A like still being sent blocks the sheet, so the two ratings are not sent at once for one
    // message.
    if (isLiking || isDisliked) return;
    setAskingWhy(true);
    bounce(dislikeScale, LARGE);
  };

  return (
    <View style={styles.bar}>
      <Control label="base.copy" icon="icon_app_lab_copy_20" onPress={onCopy} />
      {isLiking ? (
        <View style={styles.pending}>
          <ThreeQuarterCircleLoader size={14} />
        </View>
      ) : (
        <Control
          label="aiBot.like"
          icon={isLiked ? 'icon_app_lab_useful-fill_20' : 'icon_app_lab_useful-line_20'}
          isOn={isLiked}
          scale={likeScale}
          onPress={() => run(toggleLike, tellFailure)}
        />
      )}
      <Control
        label="aiBot.dislike"
        icon={isDisliked ? 'icon_app_lab_useless-fill_20' : 'icon_app_lab_useless-line_20'}
        isOn={isDisliked}
        scale={dislikeScale}
        onPress={dislike}
      />
      {isAskingWhy && <DislikeSheet message={message} onClose={() => setAskingWhy(false)} />}
    </View>
  );
}

type ControlProps = { label: string; icon: string; isOn?: boolean; scale?: SharedValue<number>; onPress: () => void };

/**
 * The copy control passes neither isOn nor scale: it stays at scale 1, and no selected state is
 * announced for it.
 */
function Control({ label, icon, isOn, scale, onPress }: ControlProps) {
  const { t } = useI18nFormat();
  const scaled = useAnimatedStyle(() => ({ transform: [{ scale: scale?.get() ?? 1 }] }));
  return (
    <TouchableOpacity accessibilityRole="button" accessibilityLabel={t(label)} aria-selected={isOn} hitSlop={8} onPress={onPress}>
      <Animated.View style={scaled}>
        <CustomIcon name={icon} size={20} color={isOn ? '#fff' : AppTheme.newDescColor} />
      </Animated.View>
    </TouchableOpacity>
  );
}

/**
 * The loader of 14 with a padding of 3 on both sides is as wide as the icon of 20, so the dislike
 * control does not shift during a request.
 */
const styles = StyleSheet.create({
  bar: { height: 20, marginTop: 28, flexDirection: 'row', alignItems: 'center', gap: 16 },
  pending: { paddingHorizontal: 3 },
});
