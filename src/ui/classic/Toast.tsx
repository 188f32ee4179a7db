/*
 * Shows one short message at a time, and can be called from code outside React. Each mounted
 * `Toast` puts its `show` function on a module-level list, and `showToast` calls the newest. That
 * sets the content, which opens the window and starts the timer. The timer, a press on the window
 * or the end of the session clears it again.
 */
import { useCallback, useEffect, useState } from 'react';
import { Pressable, Text, useWindowDimensions, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { onSessionEnd } from '../../base/perUser';
import { afterTimeInFront } from '../../core/phone/inFront';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { CheckGlyph, InfoGlyph } from '../shared/icons/glyphs';
import { TopWindow } from '../shared/overlays/TopWindow';

export type ToastOptions = {
  /** Anything but a text or a number is shown as its JSON text. */
  title?: unknown;
  type?: string;
  duration?: number;
};
/**
 * `count` rises with each message shown over another and serves as the React key of the box.
 */
type Content = { title: string; type: string; duration: number; count: number };
type Show = (options: ToastOptions) => void;

const DURATION_MS = 2000;
const mounted: Show[] = [];

/** Shows a short message on the newest mounted toast. Without one nothing happens. */
export function showToast(content: unknown, _options?: unknown) {
  // An object is taken as the options themselves; a text or number becomes the title of new
  // options.
  const options = typeof content === 'object' && content !== null ? (content as ToastOptions) : { title: content };
  mounted.at(-1)?.(options);
}

/**
 * An object such as { code: 5 } appears as {"code":5}, and undefined becomes an empty text, for
 * which no caption is drawn.
 */
const textOf = (title: unknown) => (typeof title === 'object' ? JSON.stringify(title) : String(title ?? ''));

/** The message box of the light screens; mounted once, in the app root. */
export function Toast() {
  const [content, setContent] = useState<Content | null>(null);
  const hide = useCallback(() => setContent(null), []);

  useEffect(() => {
    const show: Show = ({ title, type = 'none', duration = DURATION_MS }) => {
      // Always a new object, so even a repeated text restarts the timer. The raised count remounts
      // the box, which plays the growing animation again. The updater form reads the current
      // content, so this effect can run once and still not use a stale value.
      setContent((shown) => ({ title: textOf(title), type, duration, count: (shown?.count ?? 0) + 1 }));
    };
    mounted.push(show);
    // Removes this very function, wherever it stands in the list; the toast mounted before it is
    // then the newest again.
    return () => void mounted.splice(mounted.indexOf(show), 1);
  }, []);
  // The returned function is the effect's cleanup: it runs before the next message's timer starts,
  // so an old timer cannot cut a new message short.
  useEffect(() => (content ? afterTimeInFront(hide, content.duration) : undefined), [content, hide]);

  // Keeps one user's message from staying on screen after the session ends.
  useEffect(() => onSessionEnd(hide), [hide]);

  // Must stay above the early return, since hooks have to run in the same order on each render.
  const { height } = useWindowDimensions();
  if (!content) return null;
  return (
    <TopWindow onClose={hide}>
      <Pressable accessible={false} tabIndex={-1} onPress={hide} style={[styles.window, { paddingTop: height * 0.4 }]}>
        <Animated.View key={content.count} role="alert" accessibilityLiveRegion="polite" style={[styles.box, growing]}>
          {content.type === 'success' && <CheckGlyph size={50} color={AppTheme.whiteColor} />}
          {content.type === 'error' && <InfoGlyph size={50} color={AppTheme.whiteColor} style={styles.upsideDown} />}
          {!!content.title && <Text style={styles.title}>{content.title}</Text>}
        </Animated.View>
      </Pressable>
    </TopWindow>
  );
}

Toast.show = showToast;

// Not in a style sheet: the browser's refuses animations written this way.
const growing = {
  animationName: {
    '0%': { opacity: 0, transform: [{ scale: 0 }] },
    '50%': { opacity: 0.5, transform: [{ scale: 0.8 }] },
    '100%': { opacity: 1, transform: [{ scale: 1 }] },
  },
  animationDuration: '200ms',
  animationTimingFunction: 'linear',
} as ViewStyle;

const styles = {
  // An "i" turned round is an exclamation mark.
  upsideDown: { transform: [{ rotate: '180deg' }] },
  ...myStyleSheet.create({
    window: { flex: 1, alignItems: 'center' },
    box: {
      maxWidth: 300,
      minWidth: 60,
      minHeight: 40,
      paddingHorizontal: 16,
      paddingVertical: 10,
      borderRadius: 4,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: AppTheme.fontPrimary,
    },
    title: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: AppTheme.whiteColor },
  }),
};
