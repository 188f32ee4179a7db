/*
 * Lists the help questions in one card per group and opens the page of the one pressed. The groups
 * come from `helpGroups`, which needs to know whether the user is an owner. Each question already
 * carries its address, so this screen only passes it on.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ScreenProps } from '../../../base/routes';
import { useIsOwner } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { ScanSearchInput } from '../../../ui/forms/classic/ScanSearchInput';
import { Card } from '../../../ui/look/Card';
import { Page } from '../../../ui/look/Page';
import { Row } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import { helpGroups } from './questions';

/**
 * `listTitle` is split off for the row and its key; the rest, `title` and `uri`, becomes the
 * parameters of `html-view`. The last row of a card has no line below it.
 */
export default function HelpCenterScreen({ navigation }: ScreenProps<'/setting/help-center'>) {
  const { t } = useI18nFormat();
  // Added to the padding at the end, so that the last card can scroll clear of the system's bar.
  const { bottom } = useSafeAreaInsets();
  // Decides which page a question opens: 如何查看电站？ leads an owner to `ownerViewStation` and others
  // to `disViewStation`. Questions with a single page open it for both.
  const isOwner = useIsOwner();
  const [search, setSearch] = useState('');
  const header = (
    <Card contentStyle={styles.search}>
      <ScanSearchInput value={search} placeholder={t('search')} onChangeText={setSearch} />
    </Card>
  );
  return (
    <Page header={header} contentStyle={{ paddingBottom: bottom + 16 }}>
      {helpGroups(isOwner).map(({ title, questions }) => (
        <Card key={title} hasRows>
          <View style={styles.heading}>
            <View style={styles.bar} />
            <Text kind="title" accessibilityRole="header">
              {title}
            </Text>
          </View>
          {questions.map(({ listTitle, ...page }, place) => (
            <Row
              key={listTitle}
              title={listTitle}
              hasLine={place < questions.length - 1}
              onPress={() => navigation.navigate('html-view', { ...page, uiStyle: 'card' })}
            />
          ))}
        </Card>
      ))}
    </Page>
  );
}

const styles = StyleSheet.create({
  search: { padding: 8 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 16 },
  bar: { width: 3, height: 14, borderRadius: 2, backgroundColor: AppTheme.buttonColor },
});
