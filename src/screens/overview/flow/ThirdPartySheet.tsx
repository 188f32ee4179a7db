/*
 * Shows what third-party generation consists of: a row for the diesel generator, one for the
 * metered source, and a total. The rows are built once and put into a bottom sheet on dark pages
 * or a dialog on light ones. Whether it is open is held by the caller, which also handles the taps
 * on the rows.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { StationCurrentInfo } from '../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { RemindModal } from '../../../ui/classic/RemindModal';
import { BottomModal } from '../../../ui/newui/BottomModal';
import { CustomIcon } from '../../../ui/shared/icons/icons';

type Props = {
  visible: boolean;
  isClassic: boolean;
  data: StationCurrentInfo;
  onClose: () => void;
  /**
   * Its presence makes the generator's row tappable; onMeter does the same for the metered source.
   */
  onGenerator: () => void;
  onMeter: () => void;
};

const TITLE = 'statistics.station.total_THIRD_PART_POWER';

/** What the third-party generation is made of. */
export function ThirdPartySheet({ visible, isClassic, data, onClose, onGenerator, onMeter }: Props) {
  const { t } = useI18nFormat();
  const look = { isClassic };
  // The text fields decide whether a row is there, the numeric ones what it shows. A text of "0"
  // is truthy and keeps its row; null or an empty text drops it. The total has no such condition
  // and gets no onPress, so it is there in both looks and cannot be tapped.
  const rows = (
    <>
      {!!data.dgPowerStr && (
        <Row {...look} label={t('device.dieselGenerator')} power={data.dgPower} unit={data.dgPowerUnit} onPress={onGenerator} />
      )}
      {!!data.threeWayPowerGenerationStr && (
        <Row
          {...look}
          label={t('Overview.Thirdparty')}
          power={data.threeWayPowerGeneration}
          unit={data.threeWayPowerGenerationUnit}
          onPress={onMeter}
        />
      )}
      <Row {...look} label={t('overView.total')} power={data.totalThirdPowerGeneration} unit={data.totalThirdPowerGenerationUnit} />
    </>
  );
  // This sheet is handed the title's key as it is, the classic dialog the translated text.
  if (!isClassic) {
    return (
      <BottomModal visible={visible} header={TITLE} closable onCancel={onClose}>
        {rows}
      </BottomModal>
    );
  }
  return (
    <RemindModal
      visible={visible}
      title={t(TITLE)}
      buttonText={t('confirm')}
      getContent={() => rows}
      overlayStyle={styles.sheet}
      onBackdropPress={onClose}
    />
  );
}

type RowProps = { isClassic: boolean; label: string; power?: number | null; unit?: string | null; onPress?: () => void };

/**
 * Whether onPress is given settles the button role, the enabled state and the arrow. It settles
 * the border too on dark pages, where the total stays without a line; on light pages every row has
 * one.
 */
function Row({ isClassic, label, power, unit, onPress }: RowProps) {
  const color = isClassic ? '#111111' : '#ffffff';
  const line = isClassic ? '#EFEFEF' : AppTheme.newLineColor;
  return (
    <TouchableOpacity
      accessibilityRole={onPress && 'button'}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.row, (isClassic || !!onPress) && { borderBottomWidth: 1, borderBottomColor: line }]}
    >
      <View style={styles.label}>
        <Text style={[styles.text, { color }]}>{label}</Text>
        {!!onPress &&
          (isClassic ? (
            <CustomIcon name="icon_app_goto_16" size={16} color="#C1C1C1" />
          ) : (
            <CustomIcon name="icon_app_goto" size={24} color={AppTheme.newLabelColor} />
          ))}
      </View>
      <Text style={[styles.text, { color }]}>
        <NumberFormatter value={power} decimal={2} /> {unit}
      </Text>
    </TouchableOpacity>
  );
}

/**
 * With the width on auto, the sheet stretches between left and right, 16 from either side.
 */
const styles = StyleSheet.create({
  // At the bottom of the window, as the sheets are.
  sheet: { position: 'absolute', bottom: '3%', left: 16, right: 16, width: 'auto', maxWidth: 'auto', borderRadius: 12 },
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  label: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { flexShrink: 1, fontSize: 14 },
});
