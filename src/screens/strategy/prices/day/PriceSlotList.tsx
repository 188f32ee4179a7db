import { useMemo, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import type { SettingContext } from '../../../../device/settings/types';
import { useI18nFormat } from '../../../../i18n';
import { Card } from '../../../../ui/look/Card';
import { useLook } from '../../../../ui/look/look';
import { Text } from '../../../../ui/look/Text';
import { FoldArrow } from '../rows';
import { showDateSelect } from '../sources';
import { handleDuration, type Slot, slotsOf } from './curve';
import { modeOf } from './modes';
import { ModeName, priceText } from './parts';
import { handleTOUParams } from './slotDetails';
import type { PriceDay } from './usePriceDay';

const TIME_MARKS = ['00:00', '06:00', '12:00', '18:00', '24:00'];

function periodsOf({ slots, commonCmd }: PriceDay, device: SettingContext | undefined) {
  const hasPrices = slots.length > 0;
  // A day has a few work models, and up to a hundred slots.
  const details = new Map<string, ReturnType<typeof handleTOUParams>>();
  const detailOf = ({ workModel }: Slot) => {
    const key = JSON.stringify(workModel);
    if (showDateSelect() && !details.has(key)) details.set(key, handleTOUParams(workModel, hasPrices ? device : undefined));
    return details.get(key);
  };
  return handleDuration(hasPrices ? slots : slotsOf({ points: [{ workMode: 'GENERAL_MODE', workModel: commonCmd }] }, 0), detailOf);
}

/** What the inverter does when. Without prices it stays in the general mode. */
export function PriceSlotList({ day, device }: { day: PriceDay; device: SettingContext | undefined }) {
  const { t } = useI18nFormat();
  const look = useLook();
  const hasDetails = showDateSelect();
  const [open, setOpen] = useState<Record<number, boolean>>({});
  const periods = useMemo(() => periodsOf(day, device), [day, device]);
  const marks = day.slots.length > 0 ? TIME_MARKS : ['00:00', '24:00'];
  return (
    <Card hasRows>
      {!hasDetails && (
        <>
          <View style={styles.bar}>
            {periods.map(({ index, count, workMode }) => (
              <View key={index} style={{ flex: count, backgroundColor: modeOf(workMode, look).backgroundColor }} />
            ))}
          </View>
          <View style={styles.marks}>
            {marks.map((time) => (
              <Text key={time} kind="hint">
                {time}
              </Text>
            ))}
          </View>
        </>
      )}
      {periods.map(({ index, start, end, workMode, detail = [], standardPrice }) => (
        <View key={index}>
          <Pressable
            accessibilityRole={hasDetails ? 'button' : undefined}
            aria-expanded={hasDetails ? !!open[index] : undefined}
            disabled={!hasDetails}
            onPress={() => setOpen({ ...open, [index]: !open[index] })}
            style={styles.row}
          >
            <Text style={styles.time}>{`${start}-${end}`.replaceAll(':', ' : ')}</Text>
            <ModeName workMode={workMode} />
            {hasDetails && <FoldArrow isOpen={open[index]} />}
          </Pressable>
          {!!open[index] && (
            <Animated.View entering={FadeIn.duration(150)} style={styles.details}>
              {[{ name: 'standardPrice', text: `${priceText(standardPrice)} ${day.unit}` }, ...detail].map(({ name, text }) => (
                <View key={name} style={styles.detail}>
                  <Text kind="hint" style={styles.name}>
                    {t(name)}
                  </Text>
                  <Text>{text}</Text>
                </View>
              ))}
            </Animated.View>
          )}
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', height: 10, marginTop: 16, borderRadius: 8, overflow: 'hidden' },
  marks: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 4 },
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  time: { marginRight: 'auto', fontVariant: ['tabular-nums'] },
  details: { gap: 8, paddingBottom: 12 },
  detail: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1 },
});
