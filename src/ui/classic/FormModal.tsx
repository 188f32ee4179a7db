/*
 * Puts a form into a modal window, with a header above it and a footer below, in a layer that
 * makes room for the keyboard. Header and footer can each be replaced by the caller; the default
 * footer reads the same props as the dialog and draws text or kit buttons. Visibility belongs to
 * the owner: the buttons and the back key only call the handlers.
 */
import type { ReactNode } from 'react';
import {
  KeyboardAvoidingView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { Backdrop } from '../shared/overlays/Backdrop';
import { ModalWindow } from '../shared/overlays/ModalWindow';
import { DialogKitButtons, DialogTextButton } from './DialogButtons';
import { LoadingIndicator } from './LoadingIndicator';

type Props = {
  visible?: boolean;
  title?: string;
  /**
   * Null or undefined brings the default title row, while false draws no header at all. The footer
   * follows the same rule.
   */
  header?: ReactNode;
  footer?: ReactNode;
  children?: ReactNode;
  onOK?: () => void;
  /** Also called by the back key. */
  onCancel?: () => void;
  onOKText?: string;
  onCancelText?: string;
  /** Busy: OK shows a spinner and takes no presses. */
  disabled?: boolean;
  /**
   * Stops presses on the text footer's OK without the spinner or the busy state that disabled
   * brings.
   */
  okButtonDisable?: boolean;
  /** For kit buttons. */
  confirmLoading?: boolean;
  isButtonStyle?: boolean;
  /**
   * Counts for kit buttons; the text footer shows cancel whenever onCancel is given.
   */
  cancelBtn?: boolean;
  onBackdropPress?: () => void;
  animationType?: 'none' | 'fade' | 'slide';
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  headerStyle?: StyleProp<ViewStyle>;
  containerBodyStyle?: StyleProp<ViewStyle>;
  footerStyle?: StyleProp<ViewStyle>;
  /** Without effect: the box stands in the middle, away from the window's edges. */
  safeAreaProps?: object;
};

/**
 * Least room left beside the box, 16 on each side as it is centred. A window 375 wide gives 275 *
 * 375 / 375 = 275, below the limit of 343. At 600 the formula gives 800, so the limit of 568
 * applies.
 */
const SIDE_ROOM = 32;

/** The frame grows with the window, but never beyond it. */
export const formWidth = (windowWidth: number) => Math.min(((windowWidth - 100) * windowWidth) / 375, windowWidth - SIDE_ROOM);

/** A dialog around a form, with a busy state on its OK button. */
export function FormModal(props: Props) {
  // Visible unless told otherwise, in contrast to Dialog, which starts hidden.
  const { visible = true, title = 'modal', header, footer, children, onCancel, onBackdropPress, animationType = 'slide' } = props;
  const { width, height } = useWindowDimensions();
  // The caller's containerStyle comes after the computed width and can override it. The back key
  // does nothing when there is no onCancel.
  return (
    <ModalWindow visible={visible} animationType={animationType} onRequestClose={() => onCancel?.()}>
      <KeyboardAvoidingView behavior="padding" style={[styles.layer, { width, height }]}>
        <Backdrop onPress={onBackdropPress} />
        <View style={[styles.box, { width: formWidth(width) }, props.containerStyle]}>
          {header ?? (
            <View style={[styles.header, props.headerStyle]}>
              <Text accessibilityRole="header" style={[styles.title, props.titleStyle]}>
                {title}
              </Text>
            </View>
          )}
          <View style={[styles.body, props.containerBodyStyle]}>{children}</View>
          {footer ?? <Footer {...props} />}
        </View>
      </KeyboardAvoidingView>
    </ModalWindow>
  );
}

/**
 * Receives the dialog's props untouched, before any defaults, so it sets its own. The default for
 * visible has to agree with the one in FormModal.
 */
function Footer(props: Props) {
  const { visible = true, onOK, onCancel, disabled = false, okButtonDisable = false, confirmLoading = false, cancelBtn = true } = props;
  const { t } = useI18nFormat();
  const cancel = { text: props.onCancelText || t('base.cancelTxt'), onPress: onCancel };
  const ok = { text: props.onOKText || t('base.okTxt'), onPress: onOK };
  if (props.isButtonStyle) {
    return <DialogKitButtons cancel={cancelBtn ? cancel : undefined} confirm={{ ...ok, disabled, loading: confirmLoading }} />;
  }
  // The spinner is drawn only while the dialog is visible as well as busy.
  const spinner = disabled && visible && <LoadingIndicator style={styles.busy} loadStyle={{ width: 20 }} />;
  // Each text button needs its handler, and the divider needs both. With OK alone, the button
  // fills the whole row.
  return (
    <View style={[styles.footer, props.footerStyle]}>
      {onCancel && <DialogTextButton {...cancel} height={52} color="#969696" />}
      {onOK && onCancel && <View style={styles.divider} />}
      {onOK && <DialogTextButton {...ok} height={52} disabled={disabled || okButtonDisable} loading={disabled} icon={spinner} />}
    </View>
  );
}

/**
 * Two sheets merged into one object, so a name used in both would keep only the second style. The
 * box stops at 90% of the layer's height; the body may shrink then, while header and footer keep
 * their size.
 */
const styles = {
  ...StyleSheet.create({
    layer: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.3)' },
    box: { maxHeight: '90%', borderRadius: 4, alignItems: 'center', backgroundColor: AppTheme['color-fff'] },
    busy: { marginRight: 6 },
    divider: { width: 1, backgroundColor: AppTheme['--border-color'] },
  }),
  ...myStyleSheet.create({
    header: { width: '100%', paddingTop: 20, paddingHorizontal: 16 },
    title: { textAlign: 'center', fontSize: 16, fontWeight: 'bold', color: AppTheme['color-323232'] },
    body: { width: '100%', padding: 16, flexShrink: 1 },
    footer: {
      width: '100%',
      minHeight: 52,
      flexDirection: 'row',
      borderTopWidth: 1,
      borderTopColor: AppTheme['--border-color'],
    },
  }),
};
