/*
 * Draws a header with a search field and a filter button, and a bottom sheet that lists one
 * control for each filter option. All state lives in the panel hook: the search field and the
 * controls write through its `change`, and the sheet's buttons call its `reset` and `confirm`.
 * Pressing beside the sheet calls `leave` instead. The dot on the button follows the hook's
 * `hasFilter`.
 */
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { myStyleSheet } from '../../../theme/style';
import { ConfirmModalBottom } from '../../newui/ConfirmModalBottom';
import { Input } from '../../newui/Input';
import { CustomIcon } from '../../shared/icons/icons';
import type { FilterOption } from '../rules/filterValues';
import { type FilterPanel, type FilterPanelProps, useFilterPanel } from '../useFilterPanel';
import { CheckPanelNew, RangeDateInputNew, SingleDateInputNew } from './filterControls';
import { Search } from './Search';

export type FilterPanelNewProps = FilterPanelProps & {
  /** Stands in place of the filter icon. */
  children?: ReactNode;
  /**
   * Laid over the style of the dot, which is drawn only while the hook reports a filter.
   */
  dotStyle?: StyleProp<ViewStyle>;
  headerStyle?: StyleProp<ViewStyle>;
  filterSvgWrapperStyle?: StyleProp<ViewStyle>;
  /** For the light panel only: the owners hand both the same properties. */
  canScan?: boolean;
  keyboardCoveringInput?: boolean;
  cardNoShadow?: boolean;
  panelCardContainerStyle?: StyleProp<ViewStyle>;
  panelUnderlayStyle?: StyleProp<ViewStyle>;
};

/** A search field and a filter icon; the icon opens a sheet with filters. */
export function FilterPanelNew(props: FilterPanelNewProps) {
  // `hideFilter` removes the one button here that opens the sheet; the search field goes on
  // working without it.
  const { options, placeholder, showInput = true, showClear = false, hideFilter = false, children, dotStyle, headerStyle } = props;
  const { t } = useI18nFormat();
  // The search field writes under the fixed key 'search', through the same `change` as the
  // controls in the sheet. An option with the key 'search' would therefore write to the same
  // entry.
  const panel = useFilterPanel(props);
  return (
    <View style={[styles.header, headerStyle]}>
      {showInput && (
        <Search
          {...panel.search}
          placeholder={placeholder ?? t('base.search')}
          clearable={showClear}
          onChange={(text) => panel.change('search', text)}
          onCleared={() => panel.commitSearch('')}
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
          hitSlop={8}
          onPress={panel.open}
          style={[styles.filter, props.filterSvgWrapperStyle]}
        >
          {children ?? <CustomIcon name="icon_app_filter" size={20} color="#7F8489" />}
          {panel.hasFilter && <View style={[styles.dot, dotStyle]} />}
        </TouchableOpacity>
      )}
      <ConfirmModalBottom
        visible={panel.isOpen}
        cancelText="base.reset"
        onCancel={panel.reset}
        onConfirm={panel.confirm}
        maskPress={panel.leave}
      >
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.list} contentContainerStyle={styles.items}>
          {options?.map((option) => (
            <View key={option.key}>
              <Text style={styles.title}>{option.title}</Text>
              <Control option={option} panel={panel} />
            </View>
          ))}
        </ScrollView>
      </ConfirmModalBottom>
    </View>
  );
}

/**
 * Picks the control for one option by its `use` and ties it to the entry of the same key in the
 * panel's working values.
 */
function Control({ option, panel }: { option: FilterOption; panel: FilterPanel }) {
  const { key, use = '', placeholder, options, style } = option;
  // Each control edits the entry that its own kind has put there.
  const value = panel.working[key] as never;
  // Whatever a control reports is stored as it is, so the shape of an entry, be it text, list or
  // range, is decided by the kind of control.
  const onChange = (next: unknown) => panel.change(key, next);
  switch (use) {
    case 'search-input':
      return <Search value={value} placeholder={placeholder} onChange={onChange} />;
    case 'normal-input':
    // This kind is edited as plain text here, in the same input as 'normal-input'.
    case 'multi-check':
      // An entry that is not there yet becomes '', so that the input starts out empty and
      // controlled.
      return <Input value={value ?? ''} placeholder={placeholder} onChange={onChange} />;
    case 'checkbox':
    case 'wide-checkbox':
    // All three kinds share one panel, but only this one lets several options be ticked; the other
    // two pass `isMulti` as false.
    case 'multi-wide-checkbox':
      return (
        <CheckPanelNew options={options as never} value={value} isMulti={use === 'multi-wide-checkbox'} onChange={onChange} style={style} />
      );
    case 'range-date':
      return <RangeDateInputNew value={value} onChange={onChange} />;
    case 'single-date':
      return <SingleDateInputNew value={value} onChange={onChange} />;
    // An option without `use`, or with an unknown one, still shows its title in the sheet, with no
    // control below it.
    default:
      return null;
  }
}

/**
 * The empty `noFilter` view has no width but still counts as a child of the header, so the
 * header's gap keeps the search field off the right edge. The automatic left margin of `filter`
 * holds the button on the right when no search field is drawn.
 */
const styles = {
  ...StyleSheet.create({
    header: { flexDirection: 'row', alignItems: 'center', gap: 20 },
    items: { gap: 24, paddingBottom: 36 },
  }),
  ...myStyleSheet.create({
    search: { flex: 1, marginLeft: 20 },
    noFilter: { width: 0 },
    filter: {
      width: 34,
      height: 34,
      marginRight: 20,
      marginLeft: 'auto',
      borderRadius: 17,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: 'rgba(127, 132, 137, 0.15)',
    },
    dot: {
      position: 'absolute',
      top: 8,
      right: 8,
      width: 6,
      height: 6,
      borderRadius: 3,
      borderWidth: 1,
      borderColor: '#26282D',
      backgroundColor: 'red',
    },
    list: { maxHeight: 600, flexGrow: 0, flexShrink: 1 },
    title: { fontSize: 16, fontWeight: 'bold', color: '#fff', marginBottom: 12 },
  }),
};
