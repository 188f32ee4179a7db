import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { openRoute } from '../../../base/navigationRef';
import { resolve } from '../../../device/settings/setting';
import type { Change, SettingContext, SettingDefinition } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { RemindModal } from '../../../ui/classic/RemindModal';
import { ChevronRightGlyph, InfoGlyph } from '../../../ui/shared/icons/glyphs';

/** What every row of a parameter page gets. */
export interface RowProps {
  setting: SettingDefinition;
  /** The device, with the changes that are not sent yet. */
  context: SettingContext;
  /** Battery channel, where the device has two. */
  suffix?: string;
  disabled?: boolean;
  onChange: (code: string, change: Change) => void;
}

type Props = Pick<RowProps, 'setting' | 'context' | 'suffix'> & {
  /** Under the title. */
  text?: string;
  message?: string;
  /** The whole row is one button. */
  onPress?: () => void;
  disabled?: boolean;
  /** At the right end; an arrow when the row can be pressed. */
  end?: ReactNode;
};

/** Rows of a card, with lines between them. */
export const SettingRows = ({ children }: { children: ReactNode }) => <View style={styles.rows}>{children}</View>;

/** Title, help and value of a setting. */
export function SettingRow({ setting, context, suffix, text, message, onPress, disabled = false, end }: Props) {
  const { t } = useI18nFormat();
  const title = t(resolve(setting.title, context)) + (suffix ? ` ${suffix}` : '');
  return (
    <View style={styles.line}>
      <View style={styles.row}>
        {onPress && (
          // Below the texts, so that the help button is none inside of another.
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={title}
            aria-disabled={disabled}
            disabled={disabled}
            onPress={onPress}
            style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]}
          />
        )}
        <View style={styles.column}>
          <View style={styles.titleLine}>
            <View style={styles.label}>
              <Text style={styles.title}>{title}</Text>
            </View>
            <Help setting={setting} context={context} title={title} />
          </View>
          {text !== undefined && (
            <View style={styles.untouched}>
              <Text style={styles.text}>{text}</Text>
            </View>
          )}
        </View>
        {end ??
          (onPress && (
            <View style={styles.untouched}>
              <ChevronRightGlyph size={16} color={disabled ? '#D9D9D9' : '#969696'} />
            </View>
          ))}
      </View>
      {!!message && (
        <Text accessibilityLiveRegion="polite" style={styles.message}>
          {message}
        </Text>
      )}
    </View>
  );
}

function Help({ setting, context, title }: Pick<RowProps, 'setting' | 'context'> & { title: string }) {
  const { t } = useI18nFormat();
  const [isOpen, setOpen] = useState(false);
  const { extraDesc, hideExtraDescFunc } = setting;
  if (!extraDesc || hideExtraDescFunc?.(context)) return null;
  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={t('base.tip')}
        hitSlop={12}
        onPress={() => (typeof extraDesc === 'string' ? setOpen(true) : openRoute(extraDesc.route))}
        style={styles.help}
      >
        <InfoGlyph size={16} color={AppTheme.infoIconColor} />
      </TouchableOpacity>
      {typeof extraDesc === 'string' && (
        <RemindModal visible={isOpen} title={title} content={t(extraDesc)} onBackdropPress={() => setOpen(false)} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  rows: { overflow: 'hidden' },
  // The first line lies outside and is cut off.
  line: { marginTop: -1, borderTopWidth: 1, borderTopColor: '#EFEFEF', paddingVertical: 10 },
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 },
  pressed: { backgroundColor: 'rgba(0, 0, 0, 0.04)' },
  untouched: { pointerEvents: 'none' },
  column: { flex: 1, pointerEvents: 'box-none' },
  titleLine: { flexDirection: 'row', alignItems: 'center', pointerEvents: 'box-none' },
  label: { flexShrink: 1, pointerEvents: 'none' },
  title: { fontSize: 14, lineHeight: 20, color: '#111111' },
  text: { marginTop: 4, fontSize: 14, lineHeight: 20, color: '#969696' },
  help: { marginLeft: 4 },
  message: { marginTop: 4, fontSize: 12, lineHeight: 18, color: '#DA4E51' },
});
