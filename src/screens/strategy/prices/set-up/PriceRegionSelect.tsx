import { useLayoutEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../../base/routes';
import { returnBelow } from '../../../../core/hooks/returnValue';
import { useI18nFormat } from '../../../../i18n';
import { Search as ClassicSearch } from '../../../../ui/classic/Search';
import { Search as NewSearch } from '../../../../ui/forms/newui/Search';
import { Card } from '../../../../ui/look/Card';
import { useColors } from '../../../../ui/look/colors';
import { Empty } from '../../../../ui/look/Empty';
import { useLook } from '../../../../ui/look/look';
import { Page } from '../../../../ui/look/Page';
import { Text } from '../../../../ui/look/Text';
import { CheckGlyph } from '../../../../ui/shared/icons/glyphs';

declare module '../../../../base/routes' {
  interface RouteParams {
    '/common/AIModeRegionOrTimeZone': { isRegion?: boolean; dataList?: { text: string; value: string }[]; value?: string } | undefined;
  }
  interface RouteResults {
    '/common/AIModeRegionOrTimeZone': { isRegion: boolean; value: string };
  }
}

/** A country of the price source, or one of its bidding zones. */
export default function PriceRegionSelect({ route, navigation }: ScreenProps<'/common/AIModeRegionOrTimeZone'>) {
  const { isRegion = false, dataList = [], value: current } = route.params ?? {};
  const { t } = useI18nFormat();
  const { accent } = useColors();
  const Search = useLook() === 'new' ? NewSearch : ClassicSearch;
  const [search, setSearch] = useState('');
  const title = t(isRegion ? 'overView.country' : 'AIMode.region');
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title]);
  const found = dataList.filter(({ text }) => text.toLowerCase().includes(search.trim().toLowerCase()));
  const choose = (value: string) => navigation.isFocused() && returnBelow<'/common/AIModeRegionOrTimeZone'>({ isRegion, value });
  return (
    <Page
      hasFields
      header={
        <View style={styles.search}>
          <Search value={search} onChange={setSearch} />
        </View>
      }
    >
      {found.length === 0 ? (
        <Empty />
      ) : (
        <Card hasRows>
          {found.map(({ text, value }) => (
            <Pressable
              key={value}
              accessibilityRole="radio"
              aria-checked={value === current}
              onPress={() => choose(value)}
              style={styles.row}
            >
              <Text color={value === current ? 'accent' : 'text'}>{text}</Text>
              {value === current && <CheckGlyph size={20} color={accent} />}
            </Pressable>
          ))}
        </Card>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  search: { marginHorizontal: 16, marginTop: 16 },
  row: { height: 52, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
