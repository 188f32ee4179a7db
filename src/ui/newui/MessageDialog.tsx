/*
 * Turns changes of the `visible` prop into an animated opening and closing of a modal window. The
 * prop starts the animations, while the `shown` state keeps the window up until the closing one
 * has played. Buttons, the back key and a `visible` that turns false all go through `close`, which
 * takes the callback to run at the end. Refs carry what outlives a render: the newest props,
 * whether a closing is under way and which opening it belongs to.
 */
import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { Text, TouchableOpacity, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { ConfirmDialogStyles as styles } from '../classic/ConfirmDialogStyles';
import { ModalWindow } from '../shared/overlays/ModalWindow';
import { takePendingTexts } from '../shared/press/pendingTexts';

export type MessageDialogProps = {
  visible: boolean;
  title?: string;
  message?: string;
  textAlign?: 'left' | 'center' | 'right';
  children?: ReactNode;
  confirmText?: string;
  cancelText?: string;
  confirmTextColor?: string;
  cancelTextColor?: string;
  showFooter?: boolean;
  hideConfirm?: boolean;
  hideCancel?: boolean;
  onConfirm?: () => void;
  onCancel?: () => void;
  /** The back key; without it the key cancels. */
  onRequestClose?: () => void;
  /** At the start of every close. */
  onClose?: () => void;
  /** At the end of every close, when the window is gone. */
  onExited?: () => void;
};

/**
 * The timer in `close` waits for MASK_MS alone, so BOX_MS must not be longer, or the window would
 * go before the box has finished shrinking.
 */
const MASK_MS = 200;
const BOX_MS = 100;

/**
 * A centred question that plays its closing animation before it calls back. While it closes it takes no presses, so
 * an action is not called twice.
 */
export function MessageDialog(props: MessageDialogProps) {
  const { visible, title, message = '', textAlign = 'left', children, showFooter = true, hideConfirm = false, hideCancel = false } = props;
  const { t } = useI18nFormat();
  const [shown, setShown] = useState(false);
  const mask = useSharedValue(0.3);
  const scale = useSharedValue(0);
  const maskFade = useAnimatedStyle(() => ({ opacity: mask.get() }));
  const boxScale = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  const isClosing = useRef(false);
  // Counts openings, so that a closing timer can tell whether it is out of date. Closed during
  // opening 1 and opened again within 200 ms, the dialog is at 2 when the timer compares its 1,
  // and the window stays.
  const opening = useRef(0);
  // Written on each render, so a callback that runs 200 ms after the press comes from the props of
  // that moment, not of the press.
  const latest = useRef(props);
  latest.current = props;

  const animate = useCallback(
    (opacity: number, size: number) => {
      mask.set(withTiming(opacity, { duration: MASK_MS, easing: Easing.linear }));
      scale.set(withTiming(size, { duration: BOX_MS, easing: Easing.linear }));
    },
    [mask, scale],
  );

  const close = useCallback(
    (then?: () => void) => {
      // A second close is dropped together with its callback: after a quick press on confirm and
      // then on cancel, just `onConfirm` runs.
      if (isClosing.current) return;
      isClosing.current = true;
      const mine = opening.current;
      latest.current.onClose?.();
      animate(0, 0.3);
      setTimeout(() => {
        // A dialog that was opened again meanwhile stays.
        if (mine === opening.current) {
          isClosing.current = false;
          setShown(false);
          latest.current.onExited?.();
        }
        // Runs even if the dialog was opened again meanwhile, so an answer already given is not
        // lost.
        then?.();
      }, MASK_MS);
    },
    [animate],
  );

  // Starts as false, so a dialog mounted hidden does not run a closing. As just a change counts, a
  // dialog closed by a button opens again once `visible` has gone to false and back to true.
  const wasVisible = useRef(false);
  useEffect(() => {
    if (visible === wasVisible.current) return;
    wasVisible.current = visible;
    if (!visible) {
      close();
      return;
    }
    opening.current += 1;
    isClosing.current = false;
    setShown(true);
    animate(0.5, 1);
  }, [visible, animate, close]);

  // `??` replaces just a missing title; an empty one stays empty and leaves the heading out.
  const heading = title ?? t('base.tip');
  return (
    <ModalWindow visible={shown} onRequestClose={() => close(() => (latest.current.onRequestClose ?? latest.current.onCancel)?.())}>
      <Animated.View style={[styles.mask, maskFade]} />
      <View style={styles.wrapper}>
        <Animated.View style={[styles.box, boxScale]}>
          <View style={[styles.body, { gap: 8 }]}>
            {!!heading && (
              <Text accessibilityRole="header" style={styles.title}>
                {heading}
              </Text>
            )}
            {!!message && <Text style={[styles.message, { textAlign }]}>{message}</Text>}
            {children}
          </View>
          {showFooter && (
            <View style={styles.footer}>
              {!hideConfirm && (
                <TouchableOpacity
                  accessibilityRole="button"
                  activeOpacity={0.85}
                  onPress={() => {
                    takePendingTexts();
                    close(() => latest.current.onConfirm?.());
                  }}
                  style={[styles.btn, !hideCancel && styles['btn--divice']]}
                >
                  <Text style={[styles.confirm, { color: props.confirmTextColor ?? '#DA4E51' }]}>
                    {props.confirmText ?? t('base.okTxt')}
                  </Text>
                </TouchableOpacity>
              )}
              {!hideCancel && (
                <TouchableOpacity
                  accessibilityRole="button"
                  activeOpacity={0.85}
                  onPress={() => close(() => latest.current.onCancel?.())}
                  style={styles.btn}
                >
                  <Text style={[styles.cancel, { color: props.cancelTextColor ?? AppTheme.buttonColor }]}>
                    {props.cancelText ?? t('base.cancelTxt')}
                  </Text>
                </TouchableOpacity>
              )}
            </View>
          )}
        </Animated.View>
      </View>
    </ModalWindow>
  );
}
