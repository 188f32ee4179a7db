/*
 * Draws a controlled search field: it shows value as given and sends each change to onChangeText,
 * so the owner must store the text for it to appear. Typing, the clear button and the scanner all
 * use that callback, the last two with true as second argument. The scan button needs an empty
 * value and the clear button a filled one, so they never stand side by side.
 */
import type { Ref } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { navigate } from '../../../base/navigationRef';
import { useI18nFormat } from '../../../i18n';
import { myStyleSheet } from '../../../theme/style';
import { ClearGlyph, MagnifierGlyph } from '../../shared/icons/glyphs';
import { CustomIcon } from '../../shared/icons/icons';
import { serialNumberOf } from '../rules/filterValues';

/**
 * The remaining input props are spread after the defaults for role, label, keyboard and
 * correction, so a caller can change those. They come before value and onChangeText, which
 * therefore stay under the control of this component.
 */
export type ScanSearchInputProps = Omit<TextInputProps, 'onChangeText' | 'style'> & {
  value?: string;
  /** Typing passes the text alone; the clear button and a scanned code also say that the change is final. */
  onChangeText?: (text: string, isCommitted?: boolean) => void;
  /**
   * Styles the hint, which is a Text of its own and not the native placeholder; inputStyle does
   * not reach it.
   */
  placeholderStyle?: StyleProp<TextStyle>;
  showClear?: boolean;
  canScan?: boolean;
  /** Called before the scanner opens. */
  onCloseFilter?: () => void;
  noIcon?: boolean;
  searchInputRef?: Ref<TextInput>;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
};

/** The one-line search field of the light screens, which the scanner can fill with a serial number. */
export function ScanSearchInput({
  value = '',
  onChangeText,
  placeholder,
  placeholderStyle,
  showClear = false,
  canScan = false,
  onCloseFilter,
  noIcon = false,
  searchInputRef,
  style,
  inputStyle,
  ...input
}: ScanSearchInputProps) {
  const { t } = useI18nFormat();
  // An empty placeholder is kept, and only a missing one falls back to the general search text.
  // The hint also labels the input, because the drawn text is hidden from screen readers and
  // disappears once there is a value.
  const hint = placeholder ?? t('base.search');
  const scan = () => {
    onCloseFilter?.();
    // The scanned text passes through serialNumberOf before the owner gets it. The callback keeps
    // the onChangeText of the render in which scanning began.
    const callback = (scanned: string) => onChangeText?.(serialNumberOf(scanned), true);
    navigate('/station/device/barCodeScanner', { fieldName: 'SN', callback });
  };
  return (
    <View style={[styles.row, style]}>
      {!noIcon && <MagnifierGlyph size={18} style={styles.icon} />}
      <View style={styles.field}>
        {!value && (
          <Text numberOfLines={1} aria-hidden style={[styles.placeholder, placeholderStyle]}>
            {hint}
          </Text>
        )}
        <TextInput
          ref={searchInputRef}
          role="searchbox"
          accessibilityLabel={hint}
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
          {...input}
          value={value}
          onChangeText={(text) => onChangeText?.(text)}
          style={[styles.input, inputStyle]}
        />
      </View>
      {canScan && !value && (
        <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.scan')} hitSlop={12} onPress={scan} style={styles.end}>
          <CustomIcon name="icon_app_scan_24" size={20} color="#969696" />
        </TouchableOpacity>
      )}
      {showClear && !!value && (
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={t('base.clear')}
          hitSlop={10}
          onPress={() => onChangeText?.('', true)}
          style={styles.end}
        >
          <ClearGlyph />
        </TouchableOpacity>
      )}
    </View>
  );
}

/**
 * The placeholder lies outside the layout, so the input keeps its full height with or without it,
 * and it takes no touches that are meant for the input.
 */
const styles = {
  ...StyleSheet.create({ field: { flex: 1, minWidth: 0, height: '100%', justifyContent: 'center' } }),
  ...myStyleSheet.create({
    row: { height: 40, flexDirection: 'row', alignItems: 'center', borderRadius: 8, paddingLeft: 16, backgroundColor: '#f6f6f6' },
    icon: { marginRight: 10 },
    placeholder: { position: 'absolute', left: 0, right: 0, fontSize: 12, color: '#C4C4C6', pointerEvents: 'none' },
    input: { height: '100%', padding: 0, fontSize: 12, color: '#111111' },
    end: { marginHorizontal: 16 },
  }),
};
