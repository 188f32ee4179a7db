/*
 * Dresses the shared choice card in a gradient heading with a wand icon and a status tag.
 * Selection, presses and accessibility stay with `ChoiceCard`; this code only fills its heading,
 * body and mark slots. The tag follows `isDynamic`, not the selection, so a card can be selected
 * and still be tagged as switched off.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Config } from '../../../base/config';
import { useI18nFormat } from '../../../i18n';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { GradientText } from '../../../ui/newui/GradientText';
import { gradientOf } from '../../../ui/newui/GradientText.types';
import { CheckGlyph, ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { ChoiceCard } from '../shared/ChoiceCard';

/**
 * Runs from the left edge to the right, and is shared by texts, tag and tick so that their
 * gradients point the same way.
 */
const ACROSS = { start: { x: 0, y: 0 }, end: { x: 1, y: 0 } };

/** The choice of intelligent mode, in the brand's gradient and with a tag that tells whether it runs. */
export function IntelligentCard({ isDynamic, ...card }: ComponentProps<typeof ChoiceCard> & { isDynamic: boolean }) {
  const { t } = useI18nFormat();
  const { hint } = useColors();
  const isNew = useLook() === 'new';
  const accent = Config.HEADER_KEY === 'CRV' ? '#8B507E' : '#315AEE';
  // Without explicit colours, the tag and the tick use the gradient's own defaults, even where the
  // texts get lighter ones.
  const gradient = gradientOf(ACROSS);
  // The darker of the two gradients cannot be read on a dark card.
  const colors = isNew && Config.HEADER_KEY === 'CRV' ? (['#A98FEA', '#F08A86'] as const) : undefined;
  // Used in the classic look only; an unselected card yields `false` and so shows no tick.
  const tick = card.isSelected && (
    <LinearGradient {...gradient} style={styles.tick}>
      <CheckGlyph size={14} color="#fff" />
    </LinearGradient>
  );
  // The slots come after the spread and so win over the caller's. `title` still passes through as
  // the radio's label. In the classic look the body is undefined, which makes `ChoiceCard` draw
  // the plain description and use it as the hint.
  return (
    <ChoiceCard
      {...card}
      accent={accent}
      heading={
        <View style={styles.heading}>
          <CustomIcon name="icon_app_magic-wand_20" size={22} color={colors?.[0] ?? accent} />
          <GradientText {...ACROSS} colors={colors} style={styles.title}>
            {card.title}
          </GradientText>
          <View style={styles.tag}>
            <LinearGradient {...gradient} style={[StyleSheet.absoluteFill, !isDynamic && styles.off]} />
            <Text kind="hint" style={styles.tagText}>
              {t(isDynamic ? 'paramsSetting.switchEnable' : 'paramsSetting.switchDisable')}
            </Text>
          </View>
        </View>
      }
      body={
        isNew ? (
          <GradientText {...ACROSS} colors={colors} style={styles.body}>
            {card.description}
          </GradientText>
        ) : undefined
      }
      mark={isNew ? <ChevronRightGlyph size={20} color={hint} /> : tick}
    />
  );
}

/**
 * `off` fades only the gradient layer, leaving the tag's text fully white, and `overflow` clips
 * that layer to the rounded corners.
 */
const styles = StyleSheet.create({
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: 'bold' },
  body: { fontSize: 14, lineHeight: 20 },
  tag: { paddingHorizontal: 8, paddingVertical: 1, borderRadius: 10, overflow: 'hidden' },
  off: { opacity: 0.5 },
  tagText: { color: '#fff' },
  tick: { width: 20, height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
});
