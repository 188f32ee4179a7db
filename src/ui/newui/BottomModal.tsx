/*
 * Draws a modal in two layers: `BottomModal` sets up the window, backdrop, rotation and keyboard
 * avoidance, and `Sheet` lays out the header, content, children, footer and loading cover. The
 * same props object feeds both. Visibility belongs to the caller: the back key, backdrop and close
 * icon merely call back, and the modal stays until `visible` changes.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { memo, type ReactNode } from 'react';
import {
  type LayoutChangeEvent,
  type ModalProps,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../i18n';
import { AboveKeyboard, FormScroll } from '../../platform/keyboard';
import { AppTheme } from '../../theme';
import { CloseGlyph } from '../shared/icons/glyphs';
import { Backdrop } from '../shared/overlays/Backdrop';
import { ModalWindow } from '../shared/overlays/ModalWindow';
import { turned } from '../shared/overlays/turned';
import { Spinner } from '../shared/progress/Spinner';
import { type ColorList, type Colors, gradientColors } from './gradient';

export const DEFAULT_BORDER_COLORS: Colors = ['rgba(255, 255, 255, 0.24)', 'rgba(255, 255, 255, 0.04)'];
export const DEFAULT_CONTENT_BACKGROUND_COLORS: Colors = ['rgba(34, 39, 45, 1)', 'rgba(22, 23, 27, 1)'];

export type BottomModalProps = {
  visible?: boolean;
  /** The user asks to leave: back key, backdrop or close icon. The caller hides the modal. */
  onCancel?: () => void;
  /**
   * Passed through `t`. A non-empty header takes the place of `headerComponent`.
   */
  header?: string;
  headerStyle?: StyleProp<TextStyle>;
  headerComponent?: ReactNode;
  /**
   * Takes effect together with `header`, because the close icon is part of the header line; a
   * `headerComponent` has to bring its own.
   */
  closable?: boolean;
  closeIconColor?: string;
  closeStyle?: StyleProp<ViewStyle>;
  /**
   * Placed inside a `Text` in its own scroll view, above `children`, and not translated.
   */
  content?: ReactNode;
  contentTextStyle?: StyleProp<TextStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /**
   * Puts `children` in a keyboard-aware scroll view. `content` scrolls either way.
   */
  enableScroll?: boolean;
  keyboardViewStyle?: StyleProp<ViewStyle>;
  footerComponent?: ReactNode;
  /**
   * Adds a spacer as tall as the home bar below the footer; without it the column ends in 20
   * points of padding.
   */
  withSafeArea?: boolean;
  loading?: boolean;
  /**
   * A translation key, shown while `loading` is true.
   */
  loadingText?: string;
  /**
   * False removes the press handler from the backdrop; the back key still calls `onCancel`.
   */
  maskClosable?: boolean;
  /**
   * Replaces `onCancel` for presses on the backdrop, not for the back key or the close icon.
   */
  maskPress?: () => void;
  backdropOpacity?: number;
  borderColors?: ColorList;
  contentBackgroundColors?: ColorList;
  /**
   * Goes to the outer gradient that forms the border, `contentWrapperStyle` to the sheet inside it
   * and `contentStyleOuter` to the padded column, while `contentStyle` reaches the box around
   * `children`.
   */
  contentContainerStyle?: StyleProp<ViewStyle>;
  contentWrapperStyle?: StyleProp<ViewStyle>;
  contentStyleOuter?: StyleProp<ViewStyle>;
  /** Turned by 90 degrees, for the landscape pages. */
  fullScreen?: boolean;
  /**
   * Reports the layout of the whole window view, not that of the sheet.
   */
  onLayout?: (event: LayoutChangeEvent) => void;
  /**
   * Spread last onto the window, so a `visible` or `onRequestClose` given here overrides the one
   * set by this component.
   */
  modalProps?: Partial<ModalProps>;
};

const HOME_BAR = 34;

/** The dialog surface of the dark screens: a sheet at the bottom over a dimmed backdrop. */
export const BottomModal = memo(function BottomModal(props: BottomModalProps) {
  const { visible = false, onCancel, fullScreen = false, backdropOpacity = 0.7, maskClosable = true, maskPress, modalProps } = props;
  const window = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const leave = maskPress ?? onCancel;
  // False for an upright modal, which style arrays ignore. The same turn goes to the toasts so
  // that they follow the dialog.
  const turn = fullScreen && turned(window);

  return (
    <ModalWindow visible={visible} onRequestClose={() => onCancel?.()} toastStyle={turn} {...modalProps}>
      <View style={[styles.window, turn]} onLayout={props.onLayout}>
        <View style={styles.backdrop}>
          <Backdrop color={`rgba(0, 0, 0, ${backdropOpacity})`} onPress={maskClosable ? leave : undefined} />
        </View>
        <AboveKeyboard enabled={!fullScreen} style={[styles.room, !fullScreen && { paddingTop: top }]}>
          <Sheet {...props} />
        </AboveKeyboard>
      </View>
    </ModalWindow>
  );
});

/**
 * Two nested gradients make the frame: the outer one shows through its 1 point padding as a border
 * around the inner one.
 */
function Sheet({
  onCancel,
  header,
  headerStyle,
  headerComponent,
  closable = false,
  closeIconColor = '#fff',
  closeStyle,
  content,
  contentTextStyle,
  contentStyle,
  children,
  enableScroll = false,
  keyboardViewStyle,
  footerComponent,
  withSafeArea = true,
  loading = false,
  loadingText = 'base.loadingText',
  borderColors,
  contentBackgroundColors,
  contentContainerStyle,
  contentWrapperStyle,
  contentStyleOuter,
  fullScreen = false,
}: BottomModalProps) {
  const { t } = useI18nFormat();
  const { width, height } = useWindowDimensions();
  // `||` rather than `??`, because an inset of 0 must also fall back to 34.
  const homeBar = useSafeAreaInsets().bottom || HOME_BAR;
  const corners = fullScreen ? styles.square : styles.rounded;
  // A turned sheet stands along the window's width, so that side limits its height: a width of 390
  // allows 330. Upright, a window height of 800 allows 720. Both gradients get the same limit.
  const maxHeight = fullScreen ? width - 60 : height * 0.9;
  return (
    <LinearGradient
      colors={gradientColors(borderColors, DEFAULT_BORDER_COLORS)}
      style={[styles.border, corners, { maxHeight }, contentContainerStyle]}
    >
      <LinearGradient
        colors={gradientColors(contentBackgroundColors, DEFAULT_CONTENT_BACKGROUND_COLORS)}
        style={[styles.sheet, corners, { maxHeight }, contentWrapperStyle]}
      >
        <View style={[styles.column, !withSafeArea && styles.columnEnd, contentStyleOuter]}>
          {header ? (
            <View style={styles.headerLine}>
              <Text accessibilityRole="header" numberOfLines={4} style={[styles.header, headerStyle]}>
                {t(header)}
              </Text>
              {closable && (
                <TouchableOpacity
                  accessibilityRole="button"
                  accessibilityLabel={t('message.close')}
                  hitSlop={{ top: 30, bottom: 20, left: 10, right: 20 }}
                  onPress={() => onCancel?.()}
                  style={[styles.close, closeStyle]}
                >
                  <CloseGlyph size={20} color={closeIconColor} />
                </TouchableOpacity>
              )}
            </View>
          ) : (
            headerComponent
          )}
          {!!content && (
            <ScrollView style={styles.scroll}>
              <Text style={[styles.content, contentTextStyle]}>{content}</Text>
            </ScrollView>
          )}
          <View style={[styles.body, contentStyle]}>
            {enableScroll ? (
              <View style={[styles.body, keyboardViewStyle]}>
                <FormScroll bottomOffset={100} keyboardShouldPersistTaps="handled" style={styles.scroll}>
                  {children}
                </FormScroll>
              </View>
            ) : (
              children
            )}
          </View>
          {footerComponent}
          {withSafeArea && <View style={{ height: homeBar }} />}
        </View>
        {loading && (
          <View style={[styles.loading, corners]}>
            <View style={[styles.loadingBox, { marginBottom: homeBar }]}>
              <Spinner size={32} color="#fff" />
              <Text style={styles.loadingText}>{t(loadingText)}</Text>
            </View>
          </View>
        )}
      </LinearGradient>
    </LinearGradient>
  );
}

/**
 * The `flexShrink: 1` running from `border` down to `scroll` lets long content shrink and scroll
 * within `maxHeight` instead of pushing the footer out; `flexGrow: 0` keeps short content from
 * stretching. `box-none` on `room` lets touches beside the sheet reach the backdrop behind it. The
 * header's side margins of 28 leave space for the 20 point close icon.
 */
const styles = StyleSheet.create({
  window: { flex: 1 },
  room: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  backdrop: { position: 'absolute', top: 0, left: 0, right: 0, bottom: -50 },
  border: { flexShrink: 1, padding: 1, paddingBottom: 0, overflow: 'hidden' },
  rounded: { borderTopLeftRadius: 28, borderTopRightRadius: 28 },
  square: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  sheet: { width: '100%', flexShrink: 1, overflow: 'hidden' },
  column: { flexShrink: 1, paddingHorizontal: 20, paddingTop: 24 },
  columnEnd: { paddingBottom: 20 },
  headerLine: { justifyContent: 'center', marginBottom: 16 },
  header: { color: '#fff', fontSize: 16, lineHeight: 22, fontWeight: '600', textAlign: 'center', marginHorizontal: 28 },
  close: { position: 'absolute', right: 0 },
  content: { color: AppTheme.newDescColor, fontSize: 14, lineHeight: 20 },
  body: { flexShrink: 1 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  loading: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, alignItems: 'center', justifyContent: 'center' },
  loadingBox: {
    minWidth: 184,
    padding: 20,
    gap: 12,
    alignItems: 'center',
    borderRadius: 12,
    backgroundColor: 'rgba(15,15,16,0.95)',
  },
  loadingText: { color: '#fff', fontSize: 14, textAlign: 'center' },
});
