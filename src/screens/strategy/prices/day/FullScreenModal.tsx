import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Loadable } from '../../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../../i18n';
import { TurnedModal } from '../../../../ui/charts/TurnedScreen';
import { Loaded } from '../../../../ui/look/Loaded';
import { useLook } from '../../../../ui/look/look';
import { Text } from '../../../../ui/look/Text';
import { DayChoice, type DayChoiceProps, ModeName, PriceBadges, PriceChart, priceText } from './parts';
import type { PriceDay } from './usePriceDay';

const AROUND_CHART = 160;

export function FullScreenModal({ day, onClose, ...choice }: DayChoiceProps & { day: Loadable<PriceDay>; onClose: () => void }) {
  return (
    <TurnedModal visible isFading look={useLook()} onClose={onClose}>
      <View style={styles.page}>
        <View style={[styles.row, styles.head]}>
          <DayChoice {...choice} />
          {!!day.value && <PriceBadges day={day.value} />}
        </View>
        <Loaded source={day}>{(value) => <Slots key={choice.date} day={value} />}</Loaded>
      </View>
    </TurnedModal>
  );
}

/** The chart with the prices of the slot under the finger; at first, of this moment. */
function Slots({ day }: { day: PriceDay }) {
  const { t } = useI18nFormat();
  const { width } = useWindowDimensions();
  const { slots, unit } = day;
  const [selected, select] = useState(() => slots.findIndex(({ end }) => end > dayjs().format('HH:mm')));
  const slot = slots[selected];
  const prices = slot && {
    standardPrice: slot.standardPrice,
    ActualExportPrice: slot.actualExportPrice,
    ActualImportPrice: slot.actualImportPrice,
  };
  return (
    <>
      {!!slot && (
        <View style={styles.row}>
          <View>
            <Text kind="hint">{`${slot.start}-${slot.end}`}</Text>
            <ModeName workMode={slot.workMode} />
          </View>
          {Object.entries(prices).map(([label, price]) => (
            <View key={label}>
              <Text kind="hint">{t(label)}</Text>
              <Text>{`${priceText(price)} ${unit}`}</Text>
            </View>
          ))}
        </View>
      )}
      <PriceChart day={day} height={width - AROUND_CHART} selected={selected} onSelect={select} />
      <View style={[styles.row, styles.legend]}>
        {[...new Set(slots.map(({ workMode }) => workMode))].map((workMode) => (
          <ModeName key={String(workMode)} workMode={workMode} />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 50, paddingTop: 10 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
  head: { height: 50, marginRight: 44, marginBottom: 8 },
  legend: { justifyContent: 'center' },
});
