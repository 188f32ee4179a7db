/*
 * Shows the plan being drafted and leads to the screens that change it. The draft from
 * usePlanDraft supplies the plan, the permissions and the actions; this screen turns them into a
 * header action, a list, a footer and the send sheet. The list header holds the day bar, the
 * interval and the counter, and each row opens its period. What a row shows depends on the device
 * and the mode, so the codes of its fields are worked out here and handed down as text.
 */
import { memo, useState } from 'react';
import { FlatList, Pressable, StyleSheet, TouchableOpacity, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { shownPeriodSettings } from '../../../device/settings/timeOfUseFields';
import { useI18nFormat } from '../../../i18n';
import { useHeaderAction } from '../../../navigation/useHeaderAction';
import { Picker as ClassicPicker } from '../../../ui/classic/Picker';
import { Picker as NewPicker } from '../../../ui/forms/newui/Picker';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Empty } from '../../../ui/look/Empty';
import { Loaded } from '../../../ui/look/Loaded';
import { useLook } from '../../../ui/look/look';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Text } from '../../../ui/look/Text';
import { RefreshControl } from '../../../ui/shared/lists/RefreshControl';
import { Hint } from '../shared/Hint';
import { SendSheet } from '../shared/SendSheet';
import { ValueRow } from '../shared/ValueRow';
import { DayBar, Swatch, useGeneralColor } from './DayBar';
import { spanText } from './dayTime';
import { PeriodCard, periodListProps } from './PeriodCard';
import { addTip, INTERVALS, type Plan, settingsOf, type ToUPeriodItem } from './plan';
import { type PlanDraft, type ToUManagerParams, usePlanDraft } from './usePlanDraft';

/**
 * The parameters may be missing altogether, which is why the screen falls back to an empty object.
 */
declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/toUManager': ToUManagerParams | undefined;
  }
}

/** The time-of-use plan of an inverter: the day as a bar, its periods, and the push of the whole. */
export default function ToUManager({ route }: ScreenProps<'/screens/paramsController/toUManager'>) {
  const { t } = useI18nFormat();
  const draft = usePlanDraft(route.params ?? {});
  const { source } = draft;
  // While nothing can be added the name of the action is false, so the header gets no add action
  // to show.
  useHeaderAction(draft.canAdd && 'add', draft.add);
  // Until a value is there, the screen has neither the hint nor the button. An unsent draft is
  // announced above the button, with a text of its own when the plan has been emptied.
  const footer = source.value && (
    <>
      {draft.isUnsent && (
        <Text kind="hint" style={styles.centred}>
          {t(draft.isEmptied ? 'toU.howToEnd' : 'toU.notSent')}
        </Text>
      )}
      <Button title={t('base.affirm')} disabled={!draft.canSend} loading={draft.isReading} onPress={draft.submitToUPlan} />
    </>
  );
  // Rows get their open action only while the draft is offered; without it they are still shown
  // but cannot be pressed. The periods come from the loaded plan, and the same source drives the
  // pull to refresh.
  return (
    <PageFrame footer={footer}>
      <Loaded source={source}>
        {({ device, plan }) => (
          <FlatList
            {...periodListProps}
            data={plan.periods}
            renderItem={({ item }) => (
              <PeriodRow
                period={item}
                shown={shownPeriodSettings(item.toUWorkMode, device).join()}
                onOpen={draft.isOffered ? draft.open : undefined}
              />
            )}
            ListHeaderComponent={<Overview plan={plan} draft={draft} />}
            ListEmptyComponent={<Empty />}
            refreshControl={<RefreshControl refreshing={source.isRefreshing} onRefresh={source.refresh} />}
          />
        )}
      </Loaded>
      <SendSheet {...draft.sheet} onClose={draft.closeSendModal} />
    </PageFrame>
  );
}

function Overview({ plan: { periods, interval }, draft }: { plan: Plan; draft: PlanDraft }) {
  const { t } = useI18nFormat();
  // Both pickers take the same props, so the look decides only which one is drawn.
  const Picker = useLook() === 'new' ? NewPicker : ClassicPicker;
  const generalColor = useGeneralColor();
  const [isPicking, setPicking] = useState(false);
  // A plan can hold more periods than the count allows, for example 5 with a count of 4. The
  // counter then reads 5 / 4 in the danger colour; this flag changes nothing but that colour.
  const isOverfull = periods.length > draft.count;
  // The interval can be picked only while the plan has no periods, so existing periods never meet
  // a new slot length here. The picker reports an index into INTERVALS, so its columns must keep
  // the order of that list.
  return (
    <>
      <Card contentStyle={styles.overview}>
        <DayBar periods={periods} />
        <View style={styles.legend}>
          <Swatch color={generalColor} />
          <Text kind="hint" color="label">
            {t('directConnection.quickSetting.generalMode')}
          </Text>
          <Hint title={t('base.tip')} text={addTip(draft.count)} />
        </View>
        <ValueRow title="toU.timeInterval" text={`${interval}min`} disabled={periods.length > 0} onPress={() => setPicking(true)} />
      </Card>
      <Picker
        visible={isPicking}
        title={t('toU.timeInterval')}
        columns={INTERVALS.map((id) => ({ id, name: `${id}min` }))}
        defaultIndex={INTERVALS.indexOf(interval)}
        confirm={({ index }: { index: number }) => draft.setInterval(INTERVALS[index])}
        onBackdropPress={() => setPicking(false)}
      />
      {periods.length > 0 && (
        <View style={styles.counter}>
          <Text color={isOverfull ? 'danger' : 'label'}>{`${t('toU.added')} ${periods.length} / ${draft.count}`}</Text>
          <TouchableOpacity accessibilityRole="button" hitSlop={12} disabled={!draft.isOffered} onPress={draft.manage}>
            <Text color={draft.isOffered ? 'accent' : 'hint'}>{t('manage.title')}</Text>
          </TouchableOpacity>
        </View>
      )}
    </>
  );
}

type RowProps = {
  /**
   * Joined with commas and split again in the row, so a code must not contain a comma.
   */
  period: ToUPeriodItem;
  /** The codes of its fields, as one text: a new read of the device then renders no row again. */
  shown: string;
  /**
   * Left out when periods may not be opened, which disables the row.
   */
  onOpen?: (period: ToUPeriodItem) => void;
};

/**
 * The memo compares props by identity. A row is skipped as long as its period is the same object,
 * its text is equal and onOpen is the same function; an array of codes would be a new object at
 * each render and defeat this.
 */
const PeriodRow = memo(function PeriodRow({ period, shown, onOpen }: RowProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={spanText(period)}
      disabled={!onOpen}
      onPress={() => onOpen?.(period)}
      style={styles.period}
    >
      <PeriodCard period={period} settings={settingsOf(shown.split(','))} />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  overview: { paddingTop: 20, paddingBottom: 0 },
  legend: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 10, marginBottom: 14 },
  counter: { flexDirection: 'row', justifyContent: 'space-between', marginHorizontal: 16, marginTop: 16 },
  period: { marginHorizontal: 16, marginTop: 12 },
});
