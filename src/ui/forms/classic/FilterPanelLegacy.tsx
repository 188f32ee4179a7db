/*
 * Draws a search field with a filter button and, in a modal window below them, the controls that
 * edit the filters. The state lives in `useFilterPanel`: its one `panel` object goes to the header
 * on the page, to the second header in the window and to the controls. A press on the filter
 * button measures the page's header, stores the place and then opens the panel. Controls write
 * through `panel.change` under the key of their option, and the footer resets or confirms.
 */
import { type ReactNode, useRef, useState } from 'react';
import {
  Keyboard,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  TouchableOpacity,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { Card } from '../../classic/Card';
import { TButton } from '../../classic/TButton';
import { FilterGlyph } from '../../shared/icons/glyphs';
import { Backdrop } from '../../shared/overlays/Backdrop';
import { ModalWindow } from '../../shared/overlays/ModalWindow';
import { useKeyboardHeight } from '../../shared/useKeyboardHeight';
import type { FilterOption } from '../rules/filterValues';
import { type FilterPanel, type FilterPanelProps, useFilterPanel } from '../useFilterPanel';
import { CheckPanelLegacy, FilterTextInput, MultiCheckPanel, RangeDateInputLegacy, SingleDateInputLegacy } from './filterControls';
import { ScanSearchInput } from './ScanSearchInput';

export type FilterPanelLegacyProps = FilterPanelProps & {
  /**
   * Goes to the search field of the headers; a "search-input" filter inside the panel does not get
   * it.
   */
  canScan?: boolean;
  /** Where in the window the panel begins, when not at its own button. */
  opensAt?: number;
  /** Stands in place of the filter picture. */
  children?: ReactNode;
  /**
   * Laid over the style of the red dot, which shows while `panel.hasFilter` is true.
   */
  dotStyle?: StyleProp<ViewStyle>;
  /** The keyboard would lie over the buttons: they move up by its height. */
  keyboardCoveringInput?: boolean;
  cardNoShadow?: boolean;
  /**
   * Applies to the header on the page and to the one in the window. The page's header is the one
   * measured, so a height set here also counts in the height of the list.
   */
  headerStyle?: StyleProp<ViewStyle>;
  /**
   * Comes after the measured `top` and can override it for the card, while the mask and the
   * underlay keep theirs.
   */
  panelCardContainerStyle?: StyleProp<ViewStyle>;
  /**
   * The underlay has neither height nor colour of its own, so it is visible only through this
   * style.
   */
  panelUnderlayStyle?: StyleProp<ViewStyle>;
};

/** Buttons of the panel with the space around them. */
const FOOTER = 96;

/** A search field and a filter icon; the icon drops a panel with filters down from them. */
export function FilterPanelLegacy(props: FilterPanelLegacyProps) {
  const { options, showInput = true, historyAccount, keyboardCoveringInput = false, cardNoShadow } = props;
  const { t } = useI18nFormat();
  const panel = useFilterPanel(props);
  const header = useRef<View>(null);
  // Unset until the first opening; top and height count as 0 until then.
  const [place, setPlace] = useState<{ top: number; height: number }>();
  const insets = useSafeAreaInsets();
  const window = useWindowDimensions();
  const keyboardHeight = useKeyboardHeight(keyboardCoveringInput);

  // The measurement arrives in a callback. The panel opens there and not before, so its first
  // frame already stands in the right place.
  const open = () =>
    header.current?.measureInWindow((_x, y, _width, height) => {
      // The window of the panel begins below the status bar, so the top inset comes off: a header
      // at 140 with an inset of 40 gives 100. A start inside the inset gives 0. An `opensAt` of 0
      // counts as given.
      setPlace({ top: Math.max((props.opensAt ?? y) - insets.top, 0), height });
      panel.open();
    });

  const { top = 0, height = 0 } = place ?? {};
  // What remains for the filters before they scroll. With a window of 800, insets of 40 and 20,
  // top 100 and a header of 56 it is 800 - 40 - 100 - 56 - 96 - 20 = 488. Without the search field
  // the window has no header, so its height is not taken off. A very low window gives 0, never a
  // negative height.
  const listHeight = Math.max(window.height - insets.top - top - (showInput ? height : 0) - FOOTER - insets.bottom, 0);
  return (
    <>
      <View ref={header} collapsable={false}>
        <Header {...props} panel={panel} onFilter={open} />
      </View>
      <ModalWindow statusBarTranslucent={false} visible={panel.isOpen} onRequestClose={panel.leave}>
        <View style={[styles.mask, { top }]} />
        <Backdrop onPress={panel.leave} />
        <View style={[styles.underlay, { top }, props.panelUnderlayStyle]} />
        <Card
          noShadow={cardNoShadow}
          containerStyle={[styles.card, { top }, props.panelCardContainerStyle]}
          contentStyle={styles.cardContent}
        >
          {showInput && <Header {...props} panel={panel} onFilter={panel.leave} />}
          {historyAccount}
          <ScrollView keyboardShouldPersistTaps="handled" style={{ maxHeight: listHeight }}>
            <Pressable accessible={false} focusable={false} onPress={Keyboard.dismiss} style={styles.items}>
              {options?.map((option) => (
                <View key={option.key} style={styles.item}>
                  <Text style={styles.title}>{option.title}</Text>
                  <Control option={option} panel={panel} />
                </View>
              ))}
            </Pressable>
          </ScrollView>
          <Pressable
            accessible={false}
            focusable={false}
            onPress={Keyboard.dismiss}
            style={[styles.footer, !!keyboardHeight && { marginBottom: keyboardHeight }]}
          >
            <TButton isBorder height={40} title={t('base.reset')} onPress={panel.reset} containerStyle={styles.button} />
            <TButton
              height={40}
              title={t('base.affirm')}
              disabled={!panel.canConfirm}
              onPress={panel.confirm}
              containerStyle={styles.button}
            />
          </Pressable>
        </Card>
      </ModalWindow>
    </>
  );
}

/**
 * `onFilter` opens the panel from the page's header and leaves it from the header in the window.
 */
type HeaderProps = FilterPanelLegacyProps & { panel: FilterPanel; onFilter: () => void };

/**
 * Text still being typed goes into the working entry "search", a committed one to `commitSearch`.
 * The row has padding on its left alone: on the right the filter button fills the edge, and with
 * `hideFilter` an empty view of 16 takes its place.
 */
function Header({
  panel,
  onFilter,
  showInput = true,
  showClear,
  canScan,
  hideFilter = false,
  placeholder,
  children,
  dotStyle,
  headerStyle,
}: HeaderProps) {
  const { t } = useI18nFormat();
  return (
    <View style={[styles.header, headerStyle]}>
      {showInput && (
        <ScanSearchInput
          {...panel.search}
          placeholder={placeholder ?? t('base.search')}
          showClear={showClear}
          canScan={canScan}
          onCloseFilter={panel.close}
          onChangeText={(text, isCommitted) => (isCommitted ? panel.commitSearch(text) : panel.change('search', text))}
          returnKeyType="search"
          style={styles.search}
        />
      )}
      {hideFilter ? (
        <View style={styles.noFilter} />
      ) : (
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={t('base.filter')}
          aria-expanded={panel.isOpen}
          onPress={onFilter}
          style={styles.filter}
        >
          {children ?? <FilterGlyph />}
          {panel.hasFilter && <View style={[styles.dot, dotStyle]} />}
        </TouchableOpacity>
      )}
    </View>
  );
}

/**
 * The uses that are drawn as a grid of tiles. `isStyled` marks those that take the style of their
 * option; "checkbox" and "back-wide-checkbox" ignore it.
 */
const GRIDS: Record<string, { type: '2-col' | '4-col' | 'n-col'; isMulti?: boolean; isStyled?: boolean } | undefined> = {
  checkbox: { type: '4-col' },
  'wide-checkbox': { type: '2-col', isStyled: true },
  'back-wide-checkbox': { type: '2-col' },
  'multi-wide-checkbox': { type: '2-col', isMulti: true, isStyled: true },
  'n-wide-checkbox': { type: 'n-col', isMulti: true, isStyled: true },
};

/**
 * Picks the control by the option's `use`. An unknown or missing one draws nothing, but the panel
 * still shows the option's title.
 */
function Control({ option, panel }: { option: FilterOption; panel: FilterPanel }) {
  const { key, use = '', placeholder, options, style } = option;
  // Each control edits the entry that its own kind has put there.
  const value = panel.working[key] as never;
  // The header writes its text under the key "search", so an option with that key would write to
  // the same entry.
  const onChange = (next: unknown) => panel.change(key, next);
  const grid = GRIDS[use];
  if (grid) {
    // `isStyled` is split off because it decides here about the style; the grid gets just `type`
    // and `isMulti`.
    const { isStyled, ...kind } = grid;
    return <CheckPanelLegacy {...kind} options={options as never} value={value} onChange={onChange} style={isStyled ? style : undefined} />;
  }
  // `onChange` takes the text alone, so a committed text is treated like a typed one.
  if (use === 'search-input') return <ScanSearchInput value={value} placeholder={placeholder} onChangeText={onChange} />;
  if (use === 'normal-input') return <FilterTextInput value={value} placeholder={placeholder} onChangeText={onChange} />;
  if (use === 'range-date') return <RangeDateInputLegacy value={value} onChange={onChange} />;
  if (use === 'single-date') return <SingleDateInputLegacy value={value} onChange={onChange} />;
  if (use === 'multi-check') return <MultiCheckPanel value={value} options={options as never} onChange={onChange} />;
  return null;
}

/**
 * Both sheets end up in one object: a name used in both would take the second one's style.
 */
const styles = {
  ...StyleSheet.create({
    mask: { position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
    underlay: { position: 'absolute', left: 0, right: 0 },
    cardContent: { padding: 0 },
  }),
  ...myStyleSheet.create({
    header: { flexDirection: 'row', alignItems: 'center', paddingLeft: 16, paddingVertical: 8 },
    search: { flex: 1 },
    noFilter: { width: 16 },
    filter: { width: 50, height: 40, marginLeft: 'auto', alignItems: 'center', justifyContent: 'center' },
    dot: {
      position: 'absolute',
      top: 8,
      right: 12,
      width: 8,
      height: 8,
      borderRadius: 4,
      borderWidth: 1,
      borderColor: '#fff',
      backgroundColor: 'red',
    },
    card: { position: 'absolute', left: 16, right: 16, borderRadius: 0, borderBottomLeftRadius: 8, borderBottomRightRadius: 8 },
    items: { paddingHorizontal: 16 },
    item: { marginTop: 16 },
    title: { fontSize: 14, fontWeight: 'bold', color: AppTheme.fontPrimary, marginBottom: 12 },
    footer: { flexDirection: 'row', gap: 16, paddingHorizontal: 16, paddingTop: 20, paddingBottom: 36 },
    button: { flex: 1 },
  }),
};
