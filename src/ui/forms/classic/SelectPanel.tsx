/*
 * Draws a trigger and a bottom drawer with a scrolling list of options, for one choice or several.
 * The state lives in `useOptionPanel`, which supplies the rows, the chosen values and the handlers
 * for open, tap, confirm, cancel and dismiss; the components here draw that state and hand presses
 * back to it. `SelectPanel` spreads its own props into the header and into each row, so one set of
 * look props reaches them all, and what it works out itself is passed after the spread and wins.
 * Rows that stand for a group become headings that can't be pressed.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { toastHost } from '../../../base/toast';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { getColorWithOpacity, myStyleSheet } from '../../../theme/style';
import { LoadingIndicator } from '../../classic/LoadingIndicator';
import { OdmIcon } from '../../classic/OdmIcon';
import { CheckedGlyph, UncheckedGlyph } from '../../shared/icons/glyphs';
import { CustomIcon } from '../../shared/icons/icons';
import { BottomDrawer } from '../../shared/overlays/BottomDrawer';
import { listHeight } from '../panelHeight';
import { getStatusIcon, getStatusIconColor } from '../rules/alarmKinds';
import { isChosen, type PanelOption } from '../rules/optionPanel';
import { type OptionPanelLook, type OptionPanelProps, useOptionPanel } from '../useOptionPanel';

export type SelectPanelProps = OptionPanelProps &
  OptionPanelLook & {
    /**
     * The cancel button turns transparent and stops taking presses, but it still fills its place,
     * so the title doesn't shift.
     */
    hideHeaderCancelBtn?: boolean;
    /**
     * Dims the confirm button and blocks presses on it; the rows can still be tapped.
     */
    confirmBtnDisabled?: boolean;
    /** false marks chosen rows with the checked picture in place of the icon. */
    defaultCheckedSvg?: boolean;
    hideCheckedSvg?: boolean;
    /**
     * Changes the text of a row's label. Group headings don't pass through it, and its text isn't
     * shown where `optionLabelRender` returns something.
     */
    optionLabelFormatter?: (option: PanelOption) => string;
    /**
     * Replaces the label altogether. Null or undefined falls back to the text label, whereas false
     * counts as an answer and leaves the label empty.
     */
    optionLabelRender?: (option: PanelOption, isChosen: boolean) => ReactNode;
  };

/**
 * Upper limit for the list's height for as long as the drawer hasn't reported its own.
 */
const UNMEASURED = 500;

/** A trigger that opens a drawer with options to choose from, one or several. */
export function SelectPanel(props: SelectPanelProps) {
  const { disabled, activeOpacity = 0.85, style, children, trigger, hideHeader = false, before, after, loading = false } = props;
  const { t } = useI18nFormat();
  // The hook reports by text key and knows nothing of toasts; the key is translated here.
  const panel = useOptionPanel(props, (key) => toastHost.show(t(key), { placement: 'top' }));
  // 0 means that the drawer hasn't been laid out yet; its `onLayout` fills this in and so causes a
  // second render with the measured height.
  const [areaHeight, setAreaHeight] = useState(0);
  const window = useWindowDimensions();
  // `layout` may be one string, an array or missing. Wrapping and flattening turns
  // 'single:title+desc' into a list of one and undefined into an empty list, so the checks below
  // need no special case.
  const layouts = [props.layout ?? []].flat();
  // Before the first measurement the window stands in for the drawer, with a cap: if `listHeight`
  // gives 620 for the window, the list gets 500; if it gives 400, it gets 400. `setHeightStyle`
  // comes later in the style array and can override the result.
  const maxHeight = areaHeight ? listHeight(areaHeight) : Math.min(UNMEASURED, listHeight(window.height));
  return (
    <>
      {trigger ? (
        trigger(panel.open)
      ) : (
        <TouchableOpacity accessibilityRole="button" activeOpacity={activeOpacity} disabled={disabled} onPress={panel.open} style={style}>
          {children}
        </TouchableOpacity>
      )}
      <BottomDrawer
        visible={panel.isOpen}
        onBackdropPress={panel.dismiss}
        onRequestClose={panel.dismiss}
        onLayout={({ nativeEvent }) => setAreaHeight(nativeEvent.layout.height)}
      >
        {!hideHeader && <Header {...props} panel={panel} isTall={layouts.includes('single:title+desc')} />}
        {before}
        {loading && <LoadingIndicator />}
        <View>
          <ScrollView style={[{ maxHeight }, props.setHeightStyle]}>
            {panel.rows.map((option, index) => (
              <Row
                key={`${option.isGroup ? 'group-' : ''}${option.key}`}
                {...props}
                option={option}
                isChosen={isChosen(panel.chosen, option)}
                isSingle={layouts.some((layout) => layout.startsWith('single'))}
                isTall={layouts.includes('single:title+desc')}
                isFirst={index === 0}
                isGrouped={panel.isGrouped}
                onPress={() => panel.tap(option)}
              />
            ))}
          </ScrollView>
        </View>
        {after}
      </BottomDrawer>
    </>
  );
}

/**
 * `panel` is the very object the rows are drawn from, so confirm and cancel act on the same choice
 * that the taps change.
 */
type HeaderProps = SelectPanelProps & { panel: ReturnType<typeof useOptionPanel>; isTall: boolean };

function Header({
  panel,
  isTall,
  title = '',
  showHeaderBtn = true,
  hideHeaderCancelBtn,
  hideHeaderConfirmBtn,
  confirmBtnDisabled,
}: HeaderProps) {
  const { t } = useI18nFormat();
  // Builds either header button. `showHeaderBtn` set to false leaves a button out together with
  // its space, while a hidden one is still laid out and keeps the title in place.
  const button = (key: string, onPress: () => void, isHidden = false, isDisabled = false) =>
    showHeaderBtn && (
      <TouchableOpacity
        accessibilityRole="button"
        aria-hidden={isHidden}
        disabled={isHidden || isDisabled}
        hitSlop={10}
        onPress={onPress}
        style={[isHidden && styles.hidden, isDisabled && styles.dimmed]}
      >
        <Text style={styles.button}>{t(key)}</Text>
      </TouchableOpacity>
    );
  return (
    <View style={[styles.header, isTall && styles.tallHeader]}>
      {button(panel.cancelKey, panel.cancel, hideHeaderCancelBtn)}
      <Text accessibilityRole="header" style={[styles.title, isTall && styles.tallTitle]}>
        {t(title)}
      </Text>
      {button('base.okTxt', panel.confirm, hideHeaderConfirmBtn, confirmBtnDisabled)}
    </View>
  );
}

/**
 * The flags are worked out once in `SelectPanel`, so that a row needs to know neither the layout
 * list nor the other rows.
 */
type RowProps = SelectPanelProps & {
  option: PanelOption;
  isChosen: boolean;
  isSingle: boolean;
  isTall: boolean;
  isFirst: boolean;
  isGrouped: boolean;
  onPress: () => void;
};

/**
 * `maxCount` is compared with 1 here and nothing else, so the default of 2 just means "not a
 * single choice". The default is local to the row: `useOptionPanel` receives the props as the
 * caller gave them.
 */
function Row({ option, isChosen: chosen, isSingle, isTall, isFirst, isGrouped, onPress, itemHeight, maxCount = 2, ...look }: RowProps) {
  const { t } = useI18nFormat();
  // A heading ends here, before the formatter, the mark and the press handler come into play. The
  // translation hook stands above this return because hooks must run in the same order on every
  // render. In the list, the 'group-' prefix keeps a heading's key apart from that of an option
  // with the same key.
  if (option.isGroup) {
    return (
      <View style={styles.row}>
        <Text accessibilityRole="header" style={[styles.label, styles.bold]}>
          {option.header}
        </Text>
      </View>
    );
  }
  // An empty string from the formatter is kept; null or undefined gives way to the header.
  const label = look.optionLabelFormatter?.(option) ?? option.header;
  // Later styles win. `itemHeight` has to set `minHeight` as well: with 40 as the height alone,
  // the minimum of 48, or 73 for a tall row, would still stretch the row. A missing or zero
  // `itemHeight` leaves those minimums in force.
  return (
    <TouchableOpacity
      accessibilityRole={maxCount === 1 ? 'radio' : 'checkbox'}
      aria-checked={chosen}
      activeOpacity={0.85}
      onPress={onPress}
      style={[
        styles.row,
        styles.line,
        isTall && styles.tallRow,
        isGrouped && styles.indented,
        isSingle && isFirst && styles.firstRow,
        isSingle && chosen && styles.tinted,
        !!itemHeight && { height: itemHeight, minHeight: itemHeight },
      ]}
    >
      {option.icon && (
        <CustomIcon name={getStatusIcon(option.value)} size={16} color={getStatusIconColor(option.value)} style={styles.icon} />
      )}
      <View style={styles.texts}>
        {look.optionLabelRender?.(option, chosen) ?? (
          <Text style={[styles.label, chosen && styles.chosen, chosen && isSingle && styles.bold]}>{label}</Text>
        )}
        {!!option.desc && <Text style={[styles.desc, chosen && styles.chosen]}>{option.isMoreLang ? t(option.desc) : option.desc}</Text>}
      </View>
      {!look.hideCheckedSvg && <Mark isChosen={chosen} isIcon={look.defaultCheckedSvg ?? true} />}
    </TouchableOpacity>
  );
}

/**
 * `isIcon` matters for chosen rows alone; an unchosen row has the same glyph in both looks.
 */
function Mark({ isChosen: chosen, isIcon }: { isChosen: boolean; isIcon: boolean }) {
  if (!chosen) return <UncheckedGlyph />;
  return isIcon ? <OdmIcon name="icon_app_checked-circle_24" size={24} /> : <CheckedGlyph color={AppTheme.buttonColor} />;
}

/**
 * Two sheets are merged into one object. A name used in both would be taken from the second, so
 * names must stay unique across them.
 */
const styles = {
  ...StyleSheet.create({
    hidden: { opacity: 0 },
    dimmed: { opacity: 0.4 },
    bold: { fontWeight: 'bold' },
    chosen: { color: AppTheme.buttonColor },
    tinted: { backgroundColor: getColorWithOpacity(AppTheme.buttonColor, 0.06) },
    line: { borderBottomWidth: 1, borderBottomColor: '#efefef' },
    firstRow: { borderTopWidth: 0 },
    texts: { flex: 1, minWidth: 0 },
  }),
  ...myStyleSheet.create({
    header: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 16 },
    tallHeader: { height: 60, borderBottomWidth: 1, borderBottomColor: '#efefef' },
    title: { flex: 1, textAlign: 'center', fontSize: 16, fontWeight: 'bold', color: '#111111' },
    tallTitle: { fontSize: 18, fontWeight: 'normal' },
    button: { fontSize: 14, color: AppTheme.buttonColor },
    row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
    tallRow: { minHeight: 73, paddingVertical: 12 },
    indented: { paddingLeft: 32 },
    icon: { marginRight: 8 },
    label: { fontSize: 16, color: '#111111' },
    desc: { fontSize: 12, color: '#969696', marginTop: 4 },
  }),
};
