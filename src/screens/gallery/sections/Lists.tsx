/*
 * Tries the list components on made-up rows: a list that refreshes and pages, a long one that
 * opens far down, and a page that is pulled to refresh. Nothing is fetched; a wait of 800 ms takes
 * the place of a request. Each sample keeps its own state.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { sleep } from '../../../base/sleep';
import { ListView } from '../../../ui/classic/ListView';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { TButton } from '../../../ui/classic/TButton';
import { TouchRow } from '../../../ui/classic/TouchRow';
import { type GallerySection, Sample } from '../section';

const numbers = (count: number) => Array.from({ length: count }, (_, index) => `Station ${index + 1}`);
const box = { height: 300, backgroundColor: '#ffffff' };
const pause = () => sleep(800);

function PagedList() {
  const [rows, setRows] = useState(numbers(4));
  const [isLoading, setLoading] = useState(false);
  const load = async (count: number) => {
    // Of the calls below, just the refresh asks for 4 rows, so paging shows no refresh spinner.
    // Paging asks for 4 + 10 = 14 and then 24 rows, where `isLastPage` turns true and
    // `onEndReached` loads no more.
    setLoading(count === 4);
    await pause();
    setRows(numbers(count));
    setLoading(false);
  };
  return (
    <Sample name={`ListView, pages: ${rows.length} rows`}>
      <View style={box}>
        <ListView
          data={rows}
          renderItem={({ item }) => <TouchRow title={item} borderBottom />}
          keyExtractor={(item) => item}
          refreshing={isLoading}
          onRefresh={() => load(4)}
          isLastPage={rows.length >= 24}
          onEndReached={() => rows.length < 24 && load(rows.length + 10)}
          showLastUpdateTime
        />
      </View>
    </Sample>
  );
}

function LongList() {
  // Index 999 counts from zero and is 'Station 1000'. With a fixed row height of 53 its offset is
  // known without measuring: 999 × 53 = 52947. Shortening leaves 20 rows, so that index no longer
  // exists.
  const [rows, setRows] = useState(numbers(2000));
  return (
    <Sample name={`ListView, ${rows.length} rows, opens at 1000`}>
      <TButton title="Shorten the list" isBorder onPress={() => setRows(numbers(20))} />
      <View style={box} testID="long-list">
        <ListView data={rows} renderItem={({ item }) => <TouchRow title={item} borderBottom />} itemHeight={53} defaultIndex={999} />
      </View>
    </Sample>
  );
}

function Page() {
  const [isLoading, setLoading] = useState(false);
  const refresh = async () => {
    setLoading(true);
    await pause();
    setLoading(false);
  };
  return (
    <Sample name="RefreshView">
      <View style={box}>
        <RefreshView isLoading={isLoading} onRefresh={refresh}>
          <Text style={{ padding: 16 }}>Pull down, or turn the mouse wheel up</Text>
        </RefreshView>
      </View>
    </Sample>
  );
}

const Classic = () => (
  <>
    <PagedList />
    <LongList />
    <Page />
  </>
);

export default { title: 'Lists', Classic } satisfies GallerySection;
