import { useLayoutEffect, useState } from 'react';
import { Pressable, View } from 'react-native';
import { toRgba } from '../../../../base/numbers';
import type { ScreenProps } from '../../../../base/routes';
import { CommonOptionApi } from '../../../../core/cloud/stationApi';
import { returnBelow } from '../../../../core/hooks/returnValue';
import { useAnswer } from '../../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../../i18n';
import { Search as ClassicSearch } from '../../../../ui/classic/Search';
import { CustomRadioGroupCircle } from '../../../../ui/forms/newui/CustomRadioGroup';
import { Search as NewSearch } from '../../../../ui/forms/newui/Search';
import { Card } from '../../../../ui/look/Card';
import { lookStyles } from '../../../../ui/look/colors';
import { Empty } from '../../../../ui/look/Empty';
import { Loaded } from '../../../../ui/look/Loaded';
import { useLook } from '../../../../ui/look/look';
import { Page } from '../../../../ui/look/Page';
import { Text } from '../../../../ui/look/Text';
import { countriesOf, type Region } from './basicForm';

declare module '../../../../base/routes' {
  interface RouteParams {
    '/common/AIModeRegionOrTimeZone': { isRegion?: boolean; dataList?: Region[]; value?: string } | undefined;
  }
  interface RouteResults {
    '/common/AIModeRegionOrTimeZone': { region: Region } | { timeZone: Region };
  }
}

const handBack = returnBelow<'/common/AIModeRegionOrTimeZone'>;

/** There are always countries: a reply without any has failed. */
async function loadCountries() {
  const countries = countriesOf(await CommonOptionApi.getPriceZones());
  return countries.length > 0 ? countries : null;
}

/** A country of the price source, or one of its bidding zones. */
export default function PriceRegionSelect({ route, navigation }: ScreenProps<'/common/AIModeRegionOrTimeZone'>) {
  const { isRegion = false, dataList = [], value: current } = route.params ?? {};
  const { t } = useI18nFormat();
  const styles = useStyles();
  const isNew = useLook() === 'new';
  const Search = isNew ? NewSearch : ClassicSearch;
  const [search, setSearch] = useState('');
  const title = t(isRegion ? 'overView.country' : 'AIMode.region');
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title]);
  // The opener has no countries when its own fetch has failed. A country without zones has none to fetch.
  const isFetched = isRegion && dataList.length === 0;
  const countries = useAnswer(isFetched ? 'countries' : undefined, { load: loadCountries });
  const choose = (entry: Region) => navigation.isFocused() && handBack(isRegion ? { region: entry } : { timeZone: entry });

  const row = (entry: Region) => {
    const isChosen = entry.value === current;
    return (
      <Pressable
        key={entry.value}
        accessibilityRole="radio"
        aria-checked={isChosen}
        onPress={() => choose(entry)}
        style={[styles.row, isChosen && styles.tinted]}
      >
        <Text numberOfLines={1} color={isChosen ? 'accent' : 'text'} style={isChosen && styles.bold}>
          {entry.text}
        </Text>
      </Pressable>
    );
  };
  const list = (entries: Region[]) => {
    const found = entries.filter(({ text }) => text.toLowerCase().includes(search.trim().toLowerCase()));
    if (found.length === 0) return <Empty text={search ? t('No.Results.Found') : undefined} />;
    return (
      <>
        {isNew ? (
          <CustomRadioGroupCircle
            borderBottom
            refreshable={false}
            options={found}
            value={current}
            labelStyle={styles.label}
            onValueChange={(_, entry) => choose(entry)}
          />
        ) : (
          <Card contentStyle={styles.card}>{found.map(row)}</Card>
        )}
        <Text kind="hint" style={styles.end}>
          {t('base.bottom')}
        </Text>
      </>
    );
  };
  return (
    <Page
      hasFields
      header={
        <View style={styles.search}>
          <Search value={search} onChange={setSearch} />
        </View>
      }
    >
      {isFetched ? <Loaded source={countries}>{list}</Loaded> : list(dataList)}
    </Page>
  );
}

const useStyles = lookStyles((colors, look) => ({
  search: { marginHorizontal: 16, marginTop: 16, marginBottom: look === 'new' ? 8 : 0 },
  card: { padding: 0, overflow: 'hidden' },
  row: { height: 52, justifyContent: 'center', paddingHorizontal: 16, borderBottomWidth: 1, borderColor: colors.line },
  tinted: { backgroundColor: toRgba(colors.accent, 0.1) },
  bold: { fontWeight: 'bold' },
  label: { fontSize: 14 },
  end: { padding: 16, textAlign: 'center' },
}));
