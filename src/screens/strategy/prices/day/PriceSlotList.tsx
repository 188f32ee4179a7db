import { useMemo, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { RegisterHexMap } from '../../../../device/link/relay/decode';
import { settingMap } from '../../../../device/settings/catalogue';
import { titleOf, unitOf } from '../../../../device/settings/setting';
import { showAllModeOptionsMap, shownPeriodSettings } from '../../../../device/settings/timeOfUseFields';
import type { SettingContext } from '../../../../device/settings/types';
import { i18nFormat, useI18nFormat } from '../../../../i18n';
import { Card } from '../../../../ui/look/Card';
import { useColors } from '../../../../ui/look/colors';
import { Fact } from '../../../../ui/look/Fact';
import { Text } from '../../../../ui/look/Text';
import { ChevronRightGlyph } from '../../../../ui/shared/icons/glyphs';
import { periodContext } from '../../time-of-use/periodForm';
import { formOfModel } from '../advanced/workModels';
import { showDateSelect } from '../sources';
import { modeOf, periodsOf, slotsOf } from './curve';
import { ModeName, priceText } from './parts';
import type { PriceDay } from './usePriceDay';

const GENERAL = { 53076: '0401' };
const UNREAD: SettingContext = { sn: '', values: {} };

function handleTOUParams(workModel: RegisterHexMap | null | undefined, device: SettingContext | undefined) {
  const form = formOfModel({ ...GENERAL, ...workModel });
  const mode = form.toUWorkMode ?? 0;
  const context = periodContext(form, device ?? UNREAD);
  const codes = device ? shownPeriodSettings(mode, device) : (showAllModeOptionsMap[mode] ?? []).filter((code) => code !== 'MaxPeakPower');
  return codes.flatMap((code) => {
    const setting = settingMap[code];
    if (!setting) return [];
    const value = form.fields[code];
    const text =
      code === 'toUPVForbidden' ? i18nFormat(Number(value) ? 'Prohibit' : 'Allow') : `${priceText(value)} ${unitOf(setting, context)}`;
    return { name: titleOf(setting, context), text };
  });
}

/** What the inverter does when. Without prices it stays in the general mode. */
export function PriceSlotList({ day, device }: { day: PriceDay; device: SettingContext | undefined }) {
  const { t } = useI18nFormat();
  const { hint } = useColors();
  const hasDetails = showDateSelect();
  const [open, setOpen] = useState<Record<number, boolean>>({});
  const periods = useMemo(() => {
    const slots = day.slots.length > 0 ? day.slots : slotsOf({ points: [{ workMode: 'GENERAL_MODE', workModel: day.commonCmd }] }, 0);
    return periodsOf(slots, ({ workMode, workModel }) => (hasDetails ? JSON.stringify([workMode, workModel]) : workMode));
  }, [day, hasDetails]);
  return (
    <Card hasRows>
      {!hasDetails && (
        <>
          <View style={styles.bar}>
            {periods.map(({ index, count, workMode }) => (
              <View key={index} style={{ flex: count, backgroundColor: modeOf(workMode).backgroundColor }} />
            ))}
          </View>
          <View style={styles.marks}>
            {['00:00', '06:00', '12:00', '18:00', '24:00'].map((time) => (
              <Text key={time} kind="hint">
                {time}
              </Text>
            ))}
          </View>
        </>
      )}
      {periods.map(({ index, start, end, workMode, workModel, standardPrice }) => (
        <View key={index}>
          <Pressable
            accessibilityRole={hasDetails ? 'button' : undefined}
            disabled={!hasDetails}
            onPress={() => setOpen({ ...open, [index]: !open[index] })}
            style={styles.row}
          >
            <Text style={styles.time}>{`${start}-${end}`}</Text>
            <ModeName workMode={workMode} />
            {hasDetails && (
              <View style={open[index] && styles.down}>
                <ChevronRightGlyph size={14} color={hint} />
              </View>
            )}
          </Pressable>
          {!!open[index] &&
            [{ name: 'standardPrice', text: `${priceText(standardPrice)} ${day.unit}` }, ...handleTOUParams(workModel, device)].map(
              ({ name, text }) => <Fact key={name} label={t(name)} value={text} />,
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
  time: { marginRight: 'auto' },
  down: { transform: [{ rotate: '90deg' }] },
});
