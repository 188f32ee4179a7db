/*
 * Draws a row of equally wide tabs in one rounded pill and marks the chosen one with a framed
 * gradient. The choice is worked out anew on each render by comparing every tab with `activeKey`,
 * and a touch only reports to `onChange`. `keyProps` steers both directions, how the choice is
 * read and what is reported, so the caller has to store a value that fits it.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppTheme } from '../../theme';
import { DOWN } from './gradient';
import { InnerShadow } from './InnerShadow';
import { PressDown } from './PressDown';

/**
 * `dateType` also serves as the React key of a tab, so it must differ between the tabs of one
 * list. Tabs without it are keyed by position.
 */
export type TabItem = { name: string; key?: string | number; dateType?: string };

type Props<Item extends TabItem> = {
  tabList?: readonly Item[] | null;
  activeKey?: number | string;
  /** How `activeKey` is read: "index" as a position, else as the field of this name. */
  keyProps?: string;
  /** Receives the position or the tab, see `keyProps`. */
  onChange?(tab: number | Item): void;
  disabled?: boolean;
  /**
   * Lets the pill grow to fill its parent, with 80 points kept free on either side.
   */
  isFullScreen?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Goes to the title texts, active or not, and not to the pill, which takes `containerStyle`.
   */
  style?: StyleProp<TextStyle>;
};

/**
 * A pill of equal tabs. It reports the position of the touched tab, or the tab itself unless `keyProps` is "index",
 * as soon as the finger is down; the caller keeps the choice.
 */
export function TabPicker<Item extends TabItem>({
  tabList,
  activeKey = 0,
  keyProps = 'index',
  onChange,
  disabled = false,
  isFullScreen = false,
  containerStyle,
  style,
}: Props<Item>) {
  // A missing list and an empty one draw nothing at all, not even the empty pill.
  if (!tabList?.length) return null;
  // The comparison is strict: with "index", an `activeKey` of 1 marks the second tab while "1"
  // marks none. With `keyProps` "key", the tabs whose `key` equals `activeKey` are marked, so two
  // tabs that share a key both light up.
  const isActive = (item: Item, place: number) =>
    keyProps === 'index' ? place === activeKey : (item as Record<string, unknown>)[keyProps] === activeKey;
  return (
    <View accessibilityRole="tablist" style={[styles.pill, isFullScreen && styles.fullScreen, containerStyle]}>
      <InnerShadow />
      {tabList.map((item, place) => {
        const active = isActive(item, place);
        return (
          <PressDown
            key={item.dateType ?? place}
            accessibilityRole="tab"
            aria-selected={active}
            disabled={disabled}
            hitSlop={{ top: 8, bottom: 8 }}
            onDown={() => onChange?.(keyProps === 'index' ? place : item)}
            style={styles.tab}
          >
            {active ? (
              <LinearGradient colors={['rgba(255,255,255,0.45)', 'rgba(255,255,255,0.1)']} {...DOWN} style={styles.frame}>
                <LinearGradient colors={['#58595E', '#28292E']} {...DOWN} style={styles.fill}>
                  <Text numberOfLines={1} style={[styles.activeText, style]}>
                    {item.name}
                  </Text>
                </LinearGradient>
              </LinearGradient>
            ) : (
              <Text numberOfLines={1} style={[styles.text, style]}>
                {item.name}
              </Text>
            )}
          </PressDown>
        );
      })}
    </View>
  );
}

/**
 * The face's radius of 35 is the frame's 36 less its padding of 1, which keeps the rim equally
 * thick around the corners.
 */
const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    gap: 8,
    padding: 3,
    borderWidth: 1,
    borderColor: '#3F4144',
    borderRadius: 42,
    backgroundColor: '#28292E',
    overflow: 'hidden',
  },
  fullScreen: { flex: 1, marginHorizontal: 80 },
  tab: { flex: 1, minHeight: 30, borderRadius: 36, justifyContent: 'center' },
  frame: { flexGrow: 1, padding: 1, borderRadius: 36 },
  fill: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4, borderRadius: 35 },
  activeText: { color: '#fff', fontSize: 12, textAlign: 'center' },
  text: { color: AppTheme.newLabelColor, fontSize: AppTheme.xmFontSize, fontWeight: '500', textAlign: 'center' },
});
