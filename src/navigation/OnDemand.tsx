import { type ComponentType, memo, useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useI18nFormat } from '../i18n';
import type { LoadScreen } from './screens';

const loaded = new Map<LoadScreen, ComponentType<object>>();

/** Loads the code of a screen, which can then be drawn at once. */
export async function preload(load: LoadScreen) {
  const { default: Screen } = await load();
  if (!loaded.has(load)) loaded.set(load, memo(Screen));
}

/**
 * A screen whose code is loaded when it is first opened; in the browser that is a file of its own.
 * Not React.lazy: after a Suspense fallback React holds the content back for 300 ms.
 */
export function OnDemand({ load, props }: { load: LoadScreen; props: object }) {
  const [failed, setFailed] = useState(false);
  const [, show] = useState(0);
  const { t } = useI18nFormat();

  useEffect(() => {
    if (failed || loaded.has(load)) return;
    let gone = false;
    preload(load).then(
      () => {
        if (!gone) show((count) => count + 1);
      },
      (error) => {
        console.error(error);
        if (!gone) setFailed(true);
      },
    );
    return () => {
      gone = true;
    };
  }, [load, failed]);

  const Screen = loaded.get(load);
  if (Screen) return <Screen {...props} />;
  if (!failed) return null;
  return (
    <View style={styles.failed}>
      <Text style={styles.text}>{t('base.nework_error')}</Text>
      <Pressable accessibilityRole="button" onPress={() => setFailed(false)} style={styles.again}>
        <Text style={styles.text}>{t('base.retry')}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  failed: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: '#fff' },
  text: { fontSize: 16, color: '#111', textAlign: 'center' },
  again: { marginTop: 24, paddingVertical: 12, paddingHorizontal: 32, borderWidth: 1, borderColor: '#111', borderRadius: 24 },
});
