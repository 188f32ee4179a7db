import { useState } from 'react';
import { View } from 'react-native';
import { toastHost } from '../../../base/toast';
import { useI18nFormat } from '../../../i18n';
import { SheetHeader } from '../../../ui/classic/SheetHeader';
import { lookStyles } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { ConfirmModalBottom } from '../../../ui/newui/ConfirmModalBottom';
import { Wheel } from '../../../ui/shared/dates/Wheel';
import { BottomDrawer } from '../../../ui/shared/overlays/BottomDrawer';
import type { Span } from '../time-of-use/dayTime';
import { generatePickerData, offeredTimes, validateTimeSelection } from './instantTimes';

type Props = {
  visible: boolean;
  /** What each opening starts with. */
  span: Span;
  interval: number;
  earliest: number;
  onChange: (span: Span) => void;
  onClose: () => void;
};

const SIDES = ['start', 'end'] as const;
const ROW = 48;

/** A range from the current price slot on, in whole slots. */
export function InstantTimeRangePicker({ visible, span, interval, earliest, onChange, onClose }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const isNew = useLook() === 'new';
  const [held, setHeld] = useState({ visible, span });
  if (held.visible !== visible) setHeld({ visible, span });

  // The day goes on while a range is held: what is over is no longer on the wheels.
  const shown = { start: Math.max(held.span.start, earliest), end: Math.max(held.span.end, earliest + interval) };
  const confirm = () => {
    if (!validateTimeSelection(shown)) {
      toastHost.show(t('directConnection.chargeManager.endTimeGreaterThanStartTime'), { placement: 'top', duration: 3000 });
      return;
    }
    onChange(shown);
    onClose();
  };
  const titleOf = (side: keyof Span) => t(`directConnection.quickSetting.${side}Time`);
  const wheels = (
    <>
      <View style={styles.sides}>
        <View style={styles.band} />
        {SIDES.map((side) => (
          <View key={side} style={styles.side}>
            {generatePickerData(shown[side], offeredTimes(side, earliest, interval), interval).map(({ unit, texts, times, index }) => (
              <Wheel
                key={unit}
                label={`${titleOf(side)}, ${t(unit === 'hour' ? 'base.hour' : 'base.minute')}`}
                items={texts}
                index={index}
                itemHeight={ROW}
                height={5 * ROW}
                itemStyle={(distance) => [styles.item, distance ? { opacity: distance > 1 ? 0.2 : 0.5 } : styles.selected]}
                onChange={(row) => setHeld((now) => ({ ...now, span: { ...now.span, [side]: times[row] } }))}
              />
            ))}
          </View>
        ))}
      </View>
      <Text kind="hint" style={styles.granularity}>{`${t('AIMode.priceGranularity')} ${interval} min`}</Text>
    </>
  );

  if (!isNew) {
    return (
      <BottomDrawer visible={visible} onBackdropPress={onClose}>
        <SheetHeader cancelText={t('base.cancelTxt')} confirmText={t('base.okTxt')} onCancel={onClose} onConfirm={confirm} />
        {wheels}
      </BottomDrawer>
    );
  }
  return (
    <ConfirmModalBottom visible={visible} onConfirm={confirm} onCancel={onClose}>
      <View style={styles.sides}>
        {SIDES.map((side) => (
          <Text key={side} kind="title" style={styles.title}>
            {titleOf(side)}
          </Text>
        ))}
      </View>
      {wheels}
    </ConfirmModalBottom>
  );
}

const useStyles = lookStyles((colors, look) => ({
  sides: { flexDirection: 'row' },
  side: { flex: 1, flexDirection: 'row', paddingHorizontal: 24 },
  title: { flex: 1, marginBottom: 8, textAlign: 'center' },
  band: {
    position: 'absolute',
    top: 2 * ROW,
    left: 0,
    right: 0,
    height: ROW,
    ...(look === 'new'
      ? { borderRadius: 12, backgroundColor: 'rgba(0, 0, 0, 0.3)' }
      : { borderTopWidth: 1, borderBottomWidth: 1, borderColor: colors.line }),
  },
  item: { fontSize: 16, color: look === 'new' ? colors.text : colors.label },
  selected: look === 'new' ? { fontSize: 18, fontWeight: 'bold', color: colors.accent } : { fontWeight: 'bold', color: colors.text },
  granularity: { marginVertical: 12, textAlign: 'center' },
}));
