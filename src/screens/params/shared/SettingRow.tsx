import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, TouchableOpacity, View } from 'react-native';
import { openRoute } from '../../../base/navigationRef';
import type { RouteName } from '../../../base/routes';
import { titleOf } from '../../../device/settings/setting';
import type { Change, SettingContext, SettingDefinition } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { RemindModal } from '../../../ui/classic/RemindModal';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { Popover } from '../../../ui/newui/Popover';
import { ChevronRightGlyph, InfoGlyph } from '../../../ui/shared/icons/glyphs';
import { CustomIcon } from '../../../ui/shared/icons/icons';

/** What every row of a parameter page gets. */
export interface RowProps {
  setting: SettingDefinition;
  /** The device, with the changes that are not sent yet. */
  context: SettingContext;
  /** Battery channel, where the device has two. */
  suffix?: string;
  disabled?: boolean;
  /** A star before the title. */
  required?: boolean;
  onChange: (code: string, change: Change) => void;
}

type Props = Pick<RowProps, 'setting' | 'context' | 'suffix' | 'required' | 'disabled'> & {
  /** The value: under the title in the classic look, beside it in the new one. */
  text?: string;
  message?: string;
  /** The whole row is one button. */
  onPress?: () => void;
  /** At the right end; an arrow when the row can be pressed. */
  end?: ReactNode;
  /** Under the title, at full width. */
  below?: ReactNode;
};

/** Rows of a card, with lines between them. */
export const SettingRows = ({ children }: { children: ReactNode }) => <View style={plain.rows}>{children}</View>;

/** Title, help and value of a setting. */
export function SettingRow({ setting, context, suffix, required, text, message, onPress, disabled = false, end, below }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const colors = useColors();
  const isNew = useLook() === 'new';
  const title = t(titleOf(setting, context)) + (suffix ? ` ${suffix}` : '');
  // The button tells name and value.
  const toReaders = onPress ? 'no-hide-descendants' : 'auto';
  const value = text !== undefined && (
    <View importantForAccessibility={toReaders} style={[plain.untouched, styles.value]}>
      <Text numberOfLines={isNew ? 2 : undefined} style={[styles.text, disabled && plain.locked]}>
        {text}
      </Text>
    </View>
  );
  return (
    <View style={styles.line}>
      <View style={plain.row}>
        {onPress && (
          // Below the texts, so that the help button is none inside of another.
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={title}
            accessibilityValue={{ text }}
            aria-disabled={disabled}
            disabled={disabled}
            onPress={onPress}
            style={({ pressed }) => [StyleSheet.absoluteFill, pressed && plain.pressed]}
          />
        )}
        <View style={plain.column}>
          <View style={plain.titleLine}>
            <View importantForAccessibility={toReaders} style={plain.label}>
              <Text>
                {required && <Text color="danger">* </Text>}
                {title}
              </Text>
            </View>
            <Help setting={setting} context={context} title={title} />
          </View>
          {!isNew && value}
          {below}
        </View>
        {isNew && value}
        {end ??
          (onPress && !disabled && (
            <View style={plain.untouched}>
              <ChevronRightGlyph size={16} color={colors.hint} />
            </View>
          ))}
      </View>
      {!!message && (
        <Text kind="hint" color="danger" accessibilityLiveRegion="polite" style={plain.message}>
          {message}
        </Text>
      )}
    </View>
  );
}

function Help({ setting, context, title }: Pick<RowProps, 'setting' | 'context'> & { title: string }) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const [isOpen, setOpen] = useState(false);
  const { extraDesc, hideExtraDescFunc } = setting;
  if (!extraDesc || hideExtraDescFunc?.(context)) return null;
  const icon = isNew ? (
    <CustomIcon name="icon_app_help" size={20} color={AppTheme.newLabelColor} />
  ) : (
    <InfoGlyph size={16} color={AppTheme.infoIconColor} />
  );
  // On site the rows are classic for everybody, and so is the page that explains one.
  const openPage = (route: RouteName) => openRoute(route, { isFromDirect: !isNew });
  if (isNew && typeof extraDesc === 'string') return <Popover from={icon} content={t(extraDesc)} />;
  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={t('base.tip')}
        hitSlop={12}
        onPress={() => (typeof extraDesc === 'string' ? setOpen(true) : openPage(extraDesc.route))}
        style={plain.help}
      >
        {icon}
      </TouchableOpacity>
      {typeof extraDesc === 'string' && (
        <RemindModal visible={isOpen} title={title} content={t(extraDesc)} onBackdropPress={() => setOpen(false)} />
      )}
    </>
  );
}

const plain = StyleSheet.create({
  rows: { overflow: 'hidden' },
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 },
  pressed: { backgroundColor: 'rgba(127, 127, 127, 0.08)' },
  untouched: { pointerEvents: 'none' },
  column: { flex: 1, pointerEvents: 'box-none' },
  titleLine: { flexDirection: 'row', alignItems: 'center', pointerEvents: 'box-none' },
  label: { flexShrink: 1, pointerEvents: 'none' },
  locked: { color: '#969696' },
  help: { marginLeft: 4 },
  message: { marginTop: 4 },
});

const useStyles = lookStyles((colors, look) => ({
  // The first line lies outside and is cut off.
  line: {
    marginTop: -1,
    borderTopWidth: 1,
    borderTopColor: look === 'new' ? colors.fill : '#EFEFEF',
    paddingVertical: look === 'new' ? 6 : 10,
  },
  value: look === 'new' ? { maxWidth: '45%' } : { marginTop: 4 },
  text: look === 'new' ? { textAlign: 'right', color: colors.hint } : { color: colors.label },
}));
