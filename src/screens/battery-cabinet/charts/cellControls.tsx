/*
 * Holds the controls that choose what a cell chart shows: toggles for voltage and temperature, and
 * a list of cells for the full-screen view. Neither keeps state of its own. They receive the
 * present choice, build a changed copy on a press and hand it to `onChange`, so the chart that
 * owns the state stays the single source. Each has one form for the new look and one for the
 * classic look.
 */
import { ScrollView, TouchableOpacity, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { CustomLegend } from '../../../ui/charts/CustomLegend';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { TabButton } from '../../../ui/newui/TabButton';
import { numbered } from '../sections';
import { type CellKinds, cellColor } from './dayChart';

/**
 * The line picker and CellList both take their options from here, so a key means the same cell in
 * both. Keys run from '1' to '16', one more than the place in the array.
 */
export const CELLS = Array.from({ length: 16 }, (_, place) => ({ key: String(place + 1), header: numbered(place + 1), unit: 'cell' }));

/**
 * Each `kind` is a property name of CellKinds. Without `as const` it would widen to string, which
 * cannot index `kinds`.
 */
const KINDS = [
  { kind: 'voltage', title: 'directConnection.params.voltage', dashes: undefined },
  { kind: 'temperature', title: 'Temperature', dashes: '2 2' },
] as const;

/** Each shows or hides all lines of its kind. */
export function KindToggles({ kinds, onChange }: { kinds: CellKinds; onChange: (kinds: CellKinds) => void }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const colors = useColors();
  const isNew = useLook() === 'new';
  const toggle = ({ kind, title, dashes }: (typeof KINDS)[number]) => {
    const isOn = kinds[kind];
    // The other kind keeps its value, and both may end up off, in which case cellLines returns no
    // lines.
    const flip = () => onChange({ ...kinds, [kind]: !isOn });
    if (isNew) {
      // The stroke is as thick as the drawing is high, so it fills it. The pattern '2 2' repeats
      // every 4 units and gives three dashes over the width of 12.
      const sample = (
        <Svg width={12} height={2}>
          <Path d="M0 1H12" stroke={isOn ? colors.text : colors.hint} strokeWidth={2} strokeDasharray={dashes} />
        </Svg>
      );
      return <TabButton key={kind} title={t(title)} active={isOn} prefix={sample} onPress={flip} />;
    }
    return (
      <TouchableOpacity
        key={kind}
        accessibilityRole="checkbox"
        aria-checked={isOn}
        hitSlop={6}
        onPress={flip}
        style={[styles.pill, isOn && styles.on]}
      >
        <Text kind="hint" color={isOn ? 'accent' : 'hint'}>
          {t(title)}
        </Text>
      </TouchableOpacity>
    );
  };
  return <View style={styles.toggles}>{KINDS.map(toggle)}</View>;
}

/** All cells, beside the full-screen chart. Here the choice may become empty. */
export function CellList({ keys, onChange }: { keys: string[]; onChange: (keys: string[]) => void }) {
  const styles = useStyles();
  const isNew = useLook() === 'new';
  const toggle = (key: string) => onChange(keys.includes(key) ? keys.filter((one) => one !== key) : [...keys, key]);
  const row = ({ key, header }: (typeof CELLS)[number]) => {
    // Cell 1 takes the first palette entry, and the palette repeats when it runs out. In the
    // full-screen view cellLines shifts no colours, so the mark matches the line of that cell
    // number; on the classic card the line is one entry further on.
    const [active, color] = [keys.includes(key), cellColor(Number(key))];
    return isNew ? (
      <CustomLegend key={key} isFullScreen={false} legendItems={[{ name: key, label: header, color, active }]} toggleLegend={toggle} />
    ) : (
      <TouchableOpacity key={key} accessibilityRole="checkbox" aria-checked={active} onPress={() => toggle(key)} style={styles.cell}>
        <View style={[styles.square, active && { backgroundColor: color }]} />
        <Text color={active ? 'text' : 'hint'}>{header}</Text>
      </TouchableOpacity>
    );
  };
  return (
    <ScrollView style={styles.list} contentContainerStyle={styles.cells}>
      {CELLS.map(row)}
    </ScrollView>
  );
}

/**
 * A ScrollView grows by default, so `flexGrow: 0` keeps the list at its width and leaves the rest
 * of the row to the chart. Classic rows are 38 high and touch, which makes 608 for 16 cells.
 */
const useStyles = lookStyles((colors, look) => ({
  toggles: { flexDirection: 'row', justifyContent: 'center', gap: 12 },
  pill: { paddingHorizontal: 16, paddingVertical: 6, borderRadius: 16, borderWidth: 1, borderColor: '#EFEFEF', backgroundColor: '#EFEFEF' },
  on: { borderColor: colors.accent, backgroundColor: AppTheme.selectSiteBgColor },
  list: { flexGrow: 0, width: 121, marginBottom: 10, borderRightWidth: 1, borderColor: colors.line },
  cells: { gap: look === 'new' ? 10 : 0 },
  cell: { height: 38, flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: 16 },
  square: { width: 12, height: 12, borderRadius: 3, backgroundColor: '#EFEFEF' },
}));
