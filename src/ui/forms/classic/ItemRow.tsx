import type { ReactNode } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, Text, type TextStyle, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { myStyleSheet, pxToDp } from '../../../theme/style';
import { MessagePressable } from '../../newui/MessagePressable';
import { InfoGlyph } from '../../shared/icons/glyphs';
import { type RowKind, type RowState, rowLook } from './rowLook';

/** What all rows of a classic form take. */
export type ItemProps = {
  title?: string;
  isRequired?: boolean;
  /** false hides the star and keeps the row required. */
  showRequired?: boolean;
  requiredWidth?: number;
  /** No divider under the last row, unless it is in error. */
  isLast?: boolean;
  /** An explanation behind an info icon. */
  message?: string;
  textAlign?: 'left' | 'center' | 'right';
  error?: string | null;
  /** "compact" gives short rows. */
  layout?: string;
  disabled?: boolean;
  readOnly?: boolean;
  onLayout?: (event: LayoutChangeEvent) => void;
};

type Props = ItemProps & {
  kind: RowKind;
  states?: (RowState | false)[];
  /** Title and only button of the dialog that explains the row; a dialog has "Yes" when it is not told. */
  info?: { title?: string; closeText?: string };
  showTitle?: boolean;
  titleStyle?: StyleProp<TextStyle>;
  rowStyle?: StyleProp<TextStyle>;
  /** The message under the row; the owner's error when absent. */
  own?: string | null;
  onPress?: () => void;
  /** The row is a control of its own; otherwise a press only helps to reach the one inside. */
  isButton?: boolean;
  /** Stands under the title, or beside it in a compact row. */
  children?: ReactNode;
  /** Stands at the right end; a text is drawn grey. */
  end?: ReactNode;
  endStyle?: StyleProp<TextStyle>;
};

/** Star, title, value, right end, divider and message of a row. The items draw only what is their own. */
export function ItemRow(props: Props) {
  const { kind, states = [], title, isRequired = false, showRequired = true, requiredWidth = 7.3, isLast = false, message, info } = props;
  const { error, own = error, layout, disabled, readOnly, onLayout, showTitle = true, onPress, isButton = false, children, end } = props;
  const { t } = useI18nFormat();
  const look = rowLook(kind, [...states, !!own && 'error', layout === 'compact' && 'compact']);
  const row = [styles.row, look('row'), props.rowStyle];
  const content = (
    <>
      <View style={[styles.star, { width: pxToDp(requiredWidth) }]}>
        {isRequired && showRequired && <Text style={look('star')}>*</Text>}
      </View>
      <View style={[styles.column, look('column')]}>
        {showTitle && (
          <View style={styles.titleLine}>
            <Text style={[styles.shrinking, look('title'), props.titleStyle]}>{title}</Text>
            {!!message && (
              <MessagePressable
                title={info?.title}
                message={message}
                textAlign={props.textAlign}
                hideConfirm={!!info?.closeText}
                hideCancel={!info?.closeText}
                cancelText={info?.closeText}
                accessibilityLabel={t('base.tip')}
                style={styles.info}
              >
                <InfoGlyph size={16} color={AppTheme.infoIconColor} />
              </MessagePressable>
            )}
          </View>
        )}
        {children}
      </View>
      {typeof end === 'string' ? <Text style={[look('end'), props.endStyle]}>{end}</Text> : end}
    </>
  );
  return (
    <View onLayout={onLayout}>
      {onPress ? (
        <TouchableOpacity
          activeOpacity={0.85}
          accessible={isButton}
          accessibilityRole={isButton ? 'button' : undefined}
          focusable={isButton}
          disabled={disabled || readOnly}
          onPress={onPress}
          style={row}
        >
          {content}
        </TouchableOpacity>
      ) : (
        <View style={row}>{content}</View>
      )}
      {(!isLast || !!error) && <View style={look('divider')} />}
      {!!own && (
        <Text accessibilityLiveRegion="polite" style={styles.error}>
          {own}
        </Text>
      )}
    </View>
  );
}

const styles = {
  ...StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center' },
    star: { alignSelf: 'flex-start' },
    column: { flex: 1, minWidth: 0 },
    titleLine: { flexDirection: 'row', alignItems: 'center' },
    shrinking: { flexShrink: 1 },
    info: { marginLeft: 3 },
  }),
  ...myStyleSheet.create({ error: { fontSize: 12, lineHeight: 18, color: '#DA4E51' } }),
};
