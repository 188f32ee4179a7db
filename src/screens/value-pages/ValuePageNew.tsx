import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { CustomRadioGroupCircle } from '../../ui/forms/newui/CustomRadioGroup';
import { Search } from '../../ui/forms/newui/Search';
import { Card } from '../../ui/newui/Card';
import { Empty } from '../../ui/newui/Empty';
import { useSafeBottomHeight } from '../../ui/newui/useSafeBottomHeight';
import { useValueList, type ValueKey, type ValuePageProps } from './useValueList';

type Props = ValuePageProps & {
  field: ValueKey;
  /** What the choice holds beside text and value. */
  more?: object;
};

/** The dark page on which a value of a form is chosen from a list. */
export function ValuePageNew({ field, more, route }: Props) {
  const page = useValueList(field, route);
  const { t } = useI18nFormat();
  const [chosen, setChosen] = useState<string>();
  return (
    <View style={[styles.page, { marginBottom: useSafeBottomHeight() }]}>
      <Search value={page.search} onChange={page.setSearch} clearable />
      <Card style={styles.card} contentStyle={styles.fill}>
        {page.rows.length === 0 && !!page.search && <Empty text={t('No.Results.Found')} />}
        <CustomRadioGroupCircle
          options={page.rows}
          value={chosen ?? page.current}
          onValueChange={(value, row) => {
            setChosen(value);
            page.choose(row, more);
          }}
          labelStyle={styles.label}
          borderBottom
          // Screens of rows that are mounted. The default of 21 is nearly the whole list, each row with a drawn mark.
          windowSize={5}
          refreshing={page.isRefreshing}
          onRefresh={page.refresh}
          onLoadMore={page.reachEnd}
          status={page.status}
        />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 20, paddingTop: 12 },
  card: { flex: 1, margin: 0, marginTop: 16 },
  fill: { flex: 1 },
  label: { fontSize: 14 },
});
