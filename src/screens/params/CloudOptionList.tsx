/*
 * Lists the options of the setting named in the route, narrows them by a search on their
 * translated text, and hands the picked one back with returnBelow. The page holds no draft of the
 * choice: the search text is its only state, and the marked option comes from the route's
 * defaultValue. Nothing is sent to a device from here.
 */
import { useMemo, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { toRgba } from '../../base/numbers';
import type { ScreenProps } from '../../base/routes';
import { returnBelow } from '../../core/hooks/returnValue';
import { settingMap } from '../../device/settings/catalogue';
import { getAPNOptionList } from '../../device/settings/deviceOptions';
import { optionsOf, titleOf } from '../../device/settings/setting';
import type { DeviceValues } from '../../device/settings/types';
import { useI18nFormat } from '../../i18n';
import { usePageTitle } from '../../navigation/usePageTitle';
import { AppTheme } from '../../theme';
import { ScanSearchInput } from '../../ui/forms/classic/ScanSearchInput';
import { Empty } from '../../ui/look/Empty';
import { PageFrame } from '../../ui/look/PageFrame';
import { Text } from '../../ui/look/Text';
import { useSafeBottomHeight } from '../../ui/newui/useSafeBottomHeight';
import { usePress } from '../../ui/shared/press/usePress';

/**
 * Merges this page's parameters into the shared route table, which is what gives ScreenProps its
 * type for this path.
 */
declare module '../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/pageList':
      | { settingCode?: string; defaultValue?: { value?: unknown; valueName?: string }; sn?: string; v3Data?: DeviceValues }
      | undefined;
  }
}

/** The options of one setting, with a search. The page below gets the choice and writes it. */
export default function CloudOptionList({ route }: ScreenProps<'/screens/paramsController/pageList'>) {
  const { settingCode = '', defaultValue, sn = '', v3Data } = route.params ?? {};
  const { t } = useI18nFormat();
  const bottom = useSafeBottomHeight();
  const [search, setSearch] = useState('');
  const setting = settingMap[settingCode];
  // Memoised so that typing in the search field, which renders the page again, does not make a new
  // context as long as sn and v3Data stay the same.
  const context = useMemo(() => ({ sn, values: v3Data ?? {} }), [sn, v3Data]);
  usePageTitle(setting ? titleOf(setting, context) : 'owner.paramsSetting');
  // APN takes its options from a function of its own, even if the catalogue has an entry for it. A
  // code that the catalogue does not know gives an empty list, and the page keeps its general
  // title.
  const options = settingCode === 'APN' ? getAPNOptionList(context) : setting ? optionsOf(setting, context) : [];
  // Both sides are lowered, so the case of what is typed does not matter. The match is on the text
  // the user reads, not on the option's value.
  const found = options.filter(({ text }) => t(text).toLowerCase().includes(search.toLowerCase()));

  // Values are compared as strings, so a stored "1" marks an option whose value is the number 1.
  // The result is keyed by the setting code, for example { APN: { value, valueName } }, and the
  // name goes back already translated. With "handled", a tap on an option counts at once while the
  // keyboard is open. The empty text needs a search, so a setting without options shows a blank
  // list.
  return (
    <PageFrame>
      <View style={[styles.card, styles.search]}>
        <ScanSearchInput value={search} placeholder={t('base.search')} showClear onChangeText={setSearch} style={styles.white} />
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" style={[styles.card, { marginBottom: bottom }]}>
        {found.map(({ value, text }) => (
          <Option
            key={`${value} ${text}`}
            text={t(text)}
            isChosen={String(value) === String(defaultValue?.value)}
            onPress={() => returnBelow({ [settingCode]: { value, valueName: t(text) } })}
          />
        ))}
        {found.length === 0 && !!search && <Empty text={t('No.Results.Found')} />}
      </ScrollView>
    </PageFrame>
  );
}

/**
 * A component of its own because usePress is a hook: it has to be called once per row, not inside
 * the map of a list whose length changes with the search.
 */
function Option({ text, isChosen, onPress }: { text: string; isChosen: boolean; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isChosen}
      onPress={usePress(onPress)}
      style={[styles.option, isChosen && styles.chosen]}
    >
      <Text color={isChosen ? 'accent' : 'text'}>{text}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginTop: 16, borderRadius: 8, backgroundColor: '#fff' },
  search: { padding: 4 },
  white: { backgroundColor: '#fff' },
  option: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 16, borderBottomWidth: 1, borderBottomColor: '#EFEFEF' },
  chosen: { backgroundColor: toRgba(AppTheme.buttonColor, 0.1) },
});
