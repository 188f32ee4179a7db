/*
 * Lets the user tick periods and hands those left over back to the screen below. The ticks are
 * kept as a list of the period objects themselves, which the rows, the select-all box and the
 * removal all compare by identity. Leaving by cancel returns no list. The select-all box sits in
 * the header in the new look and in the footer otherwise.
 */
import { memo, useCallback, useLayoutEffect, useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { returnBelow } from '../../../core/hooks/returnValue';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Empty } from '../../../ui/look/Empty';
import { LookProvider, useLook } from '../../../ui/look/look';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Text } from '../../../ui/look/Text';
import { TickBox } from '../shared/TickBox';
import { spanText } from './dayTime';
import { PeriodCard, periodListProps } from './PeriodCard';
import { fieldsOfMode, NO_PLAN, type Plan, type ToUPeriodItem } from './plan';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/toUManager/list': Pick<Plan, 'periods'> | undefined;
  }
  // Holds the periods that remain, not the deleted ones.
  interface RouteResults {
    '/screens/paramsController/toUManager/list': Pick<Plan, 'periods'>;
  }
}

/** Deletes several periods from the draft of a plan. */
export default function ToUPeriodManage({ route, navigation }: ScreenProps<'/screens/paramsController/toUManager/list'>) {
  const { periods } = route.params ?? NO_PLAN;
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  // Starts with nothing ticked. Copies of periods must not be put in here, because includes would
  // not find them.
  const [ticked, setTicked] = useState(NO_PLAN.periods);
  // Comparing lengths is enough, since ticks come from the list and toggle adds none twice: 3
  // ticks of 3 periods means all.
  const isAll = ticked.length === periods.length;
  // From a partial selection this ticks everything; only a full one is cleared.
  const toggleAll = useCallback(() => setTicked(isAll ? [] : periods), [isAll, periods]);
  // Working from the latest state keeps the dependencies empty, so the function stays the same and
  // memoised rows are not drawn again for its sake.
  const toggle = useCallback(
    (period: ToUPeriodItem) => setTicked((now) => (now.includes(period) ? now.filter((one) => one !== period) : [...now, period])),
    [],
  );
  // The header keeps the element it was last given, so it must be set again whenever isAll or
  // toggleAll changes. A layout effect does this before the screen is painted.
  useLayoutEffect(() => {
    if (!isNew) return;
    // The navigator draws this outside the tree of the screen, so the look has to be provided
    // again.
    const headerRight = () => (
      <LookProvider look="new">
        <SelectAll isAll={isAll} onPress={toggleAll} />
      </LookProvider>
    );
    navigation.setOptions({ title: '', headerRight });
  }, [navigation, isNew, isAll, toggleAll]);

  // The order of the remaining periods is kept. With no ticks the list goes back with the same
  // periods.
  const remove = () =>
    returnBelow<'/screens/paramsController/toUManager/list'>({ periods: periods.filter((one) => !ticked.includes(one)) });
  const footer = (
    <>
      {!isNew && <SelectAll isAll={isAll} onPress={toggleAll} />}
      <View style={styles.buttons}>
        <Button kind="secondary" title={t('base.cancelTxt')} onPress={navigation.goBack} style={styles.button} />
        <Button title={t('base.del')} onPress={remove} style={styles.button} />
      </View>
    </>
  );
  // Ticking does not change data, so extraData is what tells the list to draw its rows again.
  return (
    <PageFrame footer={footer}>
      <FlatList
        {...periodListProps}
        data={periods}
        extraData={ticked}
        renderItem={({ item }) => <PeriodRow period={item} isTicked={ticked.includes(item)} onToggle={toggle} />}
        ListEmptyComponent={<Empty />}
      />
    </PageFrame>
  );
}

function SelectAll({ isAll, onPress }: { isAll: boolean; onPress: () => void }) {
  const { t } = useI18nFormat();
  return (
    <Pressable accessibilityRole="checkbox" aria-checked={isAll} hitSlop={10} onPress={onPress} style={styles.all}>
      <TickBox isTicked={isAll} />
      <Text>{t('base.checkAll')}</Text>
    </Pressable>
  );
}

type RowProps = { period: ToUPeriodItem; isTicked: boolean; onToggle: (period: ToUPeriodItem) => void };

/**
 * One tick changes isTicked for a single row, so the memo spares the others. The fields shown
 * follow from the mode alone, without a device.
 */
const PeriodRow = memo(function PeriodRow({ period, isTicked, onToggle }: RowProps) {
  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={spanText(period)}
      aria-checked={isTicked}
      onPress={() => onToggle(period)}
      style={styles.period}
    >
      <TickBox isTicked={isTicked} />
      <PeriodCard period={period} settings={fieldsOfMode(period.toUWorkMode)} />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  all: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingRight: 16 },
  buttons: { flexDirection: 'row', gap: 12 },
  button: { flex: 1 },
  period: { flexDirection: 'row', alignItems: 'center', gap: 12, marginHorizontal: 16, marginTop: 12 },
});
