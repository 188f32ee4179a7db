import { useMemo, useState } from 'react';
import { PanResponder, Pressable, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Text } from '../../../ui/look/Text';
import { ParameterPage } from './ParameterPage';

const tabs = [
  { page: 'protection', title: 'directConnection.gridControl.protection' },
  { page: 'controller', title: 'directConnection.gridControl.controller' },
] as const;

/** A change of tab drops what was typed, so it takes a long, level stroke. */
const SWIPE = 80;

/** Grid protection and reactive power. Each tab reads for itself and starts without changes; a slave only looks. */
export default function GridControll({ navigation }: ScreenProps) {
  const { t } = useI18nFormat();
  const [index, setIndex] = useState(0);
  const swipe = useMemo(
    () =>
      PanResponder.create({
        onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dx) > SWIPE && Math.abs(dx) > 3 * Math.abs(dy),
        onPanResponderRelease: (_, { dx }) => dx !== 0 && setIndex(dx < 0 ? 1 : 0),
      }),
    [],
  );
  const { page } = tabs[index];
  return (
    <View style={styles.page}>
      <View accessibilityRole="tablist" style={styles.bar}>
        {tabs.map(({ title }, place) => (
          <Pressable key={title} accessibilityRole="tab" aria-selected={place === index} onPress={() => setIndex(place)} style={styles.tab}>
            <Text color={place === index ? 'accent' : 'label'} style={[styles.title, place === index && styles.bold]}>
              {t(title)}
            </Text>
            {place === index && <View style={styles.mark} />}
          </Pressable>
        ))}
      </View>
      <View style={styles.page} {...swipe.panHandlers}>
        <ParameterPage key={page} page={page} slaveMaySet={[]} locksRows={false} navigation={navigation} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { flexDirection: 'row', backgroundColor: AppTheme.whiteColor },
  tab: { flex: 1, minHeight: 48, paddingHorizontal: 8, paddingVertical: 8, alignItems: 'center', justifyContent: 'center' },
  title: { textAlign: 'center' },
  bold: { fontWeight: 'bold' },
  mark: { position: 'absolute', bottom: 2, width: 24, height: 2, borderRadius: 1, backgroundColor: AppTheme.buttonColor },
});
