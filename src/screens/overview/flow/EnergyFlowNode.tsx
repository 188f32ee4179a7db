/*
 * Draws one tappable part of the energy picture: its image and, when it has a label, a box below
 * with the power, the name and an optional remark. It keeps no state; the picture around it
 * decides the position, the texts and what a tap does. Values are shown without their sign, since
 * the direction is told elsewhere.
 */
import { memo } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { AppTheme } from '../../../theme';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { NODE_SIZE, NODE_WIDTH } from './geometry';

type Props = {
  nodeKey: string;
  picture: ImageSourcePropType;
  /** Without one the node is its picture alone. */
  label?: string;
  /** Null and absent: no value. The sign is told by the line. */
  power?: number | null;
  /**
   * Left out together with its leading space when null or empty.
   */
  unit?: string | null;
  remark?: string;
  remarkColor?: string;
  /** What a screen reader says of a node without a label. */
  name?: string;
  isClassic: boolean;
  /**
   * Called with the node's own key, so one function can serve all nodes and no new closure per
   * node defeats the memo.
   */
  onPress: (nodeKey: string) => void;
};

/** One part of a station in the energy picture: what it is and its present power. */
export const EnergyFlowNode = memo(function EnergyFlowNode(props: Props) {
  // The default colour replaces only undefined, which is what the picture passes for a remark
  // without a special colour.
  const { nodeKey, picture, label, power, unit, remark, remarkColor = '#0AB697', name, isClassic, onPress } = props;
  const look = isClassic ? classic : dark;
  // With a label the accessibility label stays undefined, so that a screen reader takes the texts
  // inside. A power of -3.2 is shown as 3.2, while null and undefined reach the formatter
  // unchanged, so a missing value does not turn into 0.
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={label ? undefined : name}
      activeOpacity={0.8}
      testID={`node-${nodeKey}`}
      onPress={() => onPress(nodeKey)}
      style={styles.node}
    >
      <Image source={picture} resizeMode="contain" style={styles.picture} />
      {!!label && (
        <View style={styles.box}>
          <Text allowFontScaling={false} style={look.value}>
            <NumberFormatter value={typeof power === 'number' ? Math.abs(power) : power} decimal={2} />
            {!!unit && ` ${unit}`}
          </Text>
          <Text allowFontScaling={false} numberOfLines={2} style={look.label}>
            {label}
          </Text>
          {!!remark && (
            <Text allowFontScaling={false} numberOfLines={1} style={[styles.remark, { color: remarkColor }]}>
              {remark}
            </Text>
          )}
        </View>
      )}
    </TouchableOpacity>
  );
});

/**
 * The image comes first and is centred in the node's width, so its middle lies at NODE_WIDTH / 2
 * and NODE_SIZE / 2. The picture places nodes by that point; a margin above the image would part
 * it from its line.
 */
const styles = StyleSheet.create({
  node: { width: NODE_WIDTH, alignItems: 'center' },
  picture: { width: NODE_SIZE, height: NODE_SIZE },
  box: {
    marginTop: 6,
    maxWidth: '100%',
    paddingHorizontal: 8,
    paddingVertical: 2,
    alignItems: 'center',
    borderRadius: 8,
    backgroundColor: 'rgba(175, 181, 186, 0.1)',
  },
  remark: { fontSize: 11, lineHeight: 15, textAlign: 'center' },
});
/**
 * Shared by both looks; `as const` keeps 'center' a literal, as the style types require.
 */
const value = { fontSize: 14, lineHeight: 19, textAlign: 'center' } as const;
const label = { fontSize: 11, lineHeight: 15, textAlign: 'center' } as const;
const classic = StyleSheet.create({ value: { ...value, color: '#111111', fontWeight: '500' }, label: { ...label, color: '#111111' } });
const dark = StyleSheet.create({
  value: { ...value, color: '#ffffff', fontFamily: AppTheme.fontFamilyDinBold },
  label: { ...label, color: AppTheme.newDescColor },
});
