import { Pressable, StyleSheet, View } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import type { Change, SettingContext } from '../../../device/settings/types';
import { WORK_MODE } from '../../../device/settings/workModes';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { SingleChoiceImage, SingleUncheckedImage } from '../../../ui/newui/selectionMarks';
import { CheckedGlyph, UncheckedGlyph } from '../../../ui/shared/icons/glyphs';

const tabs = [
  { key: 'traditional', label: 'WorkMode.StandardControl', value: WORK_MODE.general, name: 'directConnection.quickSetting.generalMode' },
  { key: 'timeOfUse', label: 'WorkMode.TouControl', value: WORK_MODE.timeOfUse, name: 'workModel.toU' },
];

type Props = { tab: SettingContext['workModeTab']; disabled: boolean; onChange: (code: string, change: Change) => void };

/** Chooses between one work mode all day and a plan by the clock. The choice is an unsent change like any other. */
export function WorkModeTab({ tab, disabled, onChange }: Props) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const { accent } = useColors();
  const mark = (isChosen: boolean) => {
    if (isNew) return isChosen ? <SingleChoiceImage /> : <SingleUncheckedImage />;
    return isChosen ? <CheckedGlyph size={20} color={accent} /> : <UncheckedGlyph size={20} />;
  };
  return (
    <Card contentStyle={styles.card}>
      <View accessibilityRole="radiogroup" style={styles.tabs}>
        {tabs.map(({ key, label, value, name }) => (
          <Pressable
            key={key}
            accessibilityRole="radio"
            accessibilityLabel={t(label)}
            aria-checked={key === tab}
            disabled={disabled}
            onPress={() => onChange('workMode', { value, valueName: t(name) })}
            style={styles.tab}
          >
            <View style={disabled && styles.disabled}>{mark(key === tab)}</View>
            <Text kind="title" color={key === tab ? 'accent' : 'text'} style={styles.label}>
              {t(label)}
            </Text>
          </Pressable>
        ))}
      </View>
      <Picture size={isNew ? 72 : 92} />
    </Card>
  );
}

/** A battery and a clock. */
function Picture({ size }: { size: number }) {
  const { accent, card } = useColors();
  return (
    <Svg width={size} height={size} viewBox="0 0 96 96" fill="none" strokeLinecap="round" strokeLinejoin="round">
      <Rect x={28} y={6} width={18} height={7} rx={2} fill={accent} />
      <Rect x={14} y={13} width={46} height={72} rx={9} fill={accent} fillOpacity={0.14} stroke={accent} strokeWidth={2} />
      <Path d="M40 27 L27 50 H36 L33 68 L47 44 H38 Z" fill={accent} />
      <Circle cx={69} cy={68} r={21} fill={card} stroke={accent} strokeWidth={2} />
      <Path d="M69 68 V52 A16 16 0 0 1 83 76 Z" fill={accent} fillOpacity={0.22} />
      <Path d="M69 56 V68 L78 73" stroke={accent} strokeWidth={3} />
    </Svg>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  tabs: { flex: 1 },
  tab: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  label: { flex: 1 },
  disabled: { opacity: 0.5 },
});
