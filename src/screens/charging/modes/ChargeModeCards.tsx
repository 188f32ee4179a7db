/*
 * Shows the fast and green modes as a pair of cards, of which the one matching `chosen` is marked.
 * A press on a card only reports its code through `onChoose`; the mark moves when the parent
 * passes a new `chosen`. The one state held here is the sheet that describes a mode, which the new
 * look opens in place, while the classic look navigates to a page of its own.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { navigate } from '../../../base/navigationRef';
import { useI18nFormat } from '../../../i18n';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { BottomModal } from '../../../ui/newui/BottomModal';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { FAST, GREEN, modeText } from '../model';
import { ChargeModeBadge, skinOf } from './ChargeModeBadge';
import { DESCRIPTIONS, type DescribedMode, ModeDescription } from './ModeDescription';

type Props = {
  /** The code of the marked card. */
  chosen: number | undefined;
  /**
   * Gets `FAST` or `GREEN`, and is called for the card that is already marked too.
   */
  onChoose: (code: number) => void;
  /** No card is marked, but both still take a press. */
  isInactive?: boolean;
  /**
   * Matters in the new look only: the marked card is tinted in its mode's colour instead of
   * getting an accent border.
   */
  isHome?: boolean;
};

/** Fast or green, each with a way to its description. */
export function ChargeModeCards({ chosen, onChoose, isInactive = false, isHome = false }: Props) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const colors = useColors();
  const styles = useStyles();
  // The mode is kept apart from `visible`, so closing the sheet leaves its title and text in
  // place.
  const [sheet, setSheet] = useState<{ mode: DescribedMode; visible: boolean }>({ mode: 'Fast', visible: false });
  const describe = (mode: DescribedMode) => (isNew ? setSheet({ mode, visible: true }) : navigate('/charging/modedes', { mode }));
  const marked = (code: number) => {
    const { color, glow } = skinOf(code);
    // The skin's colours are six-digit hex, so the appended `59` is an alpha of about 35%:
    // `#7A9FFF` becomes `#7A9FFF59`.
    if (!isNew) return { borderColor: color, boxShadow: `0 2px 10px ${color}59` };
    return isHome ? { borderColor: `rgba(${glow}, 0.8)`, backgroundColor: `rgba(${glow}, 0.12)` } : { borderColor: colors.accent };
  };
  return (
    <View style={styles.pair}>
      {[FAST, GREEN].map((code) => {
        const label = t(modeText[code] ?? '');
        // The help button is a sibling of the card, not its child, so pressing it does not choose
        // the mode as well. It comes second, so it lies over the card's corner. For an inactive
        // pair the classic look greys both cards, and the new look just leaves out the mark.
        return (
          <View key={code} style={styles.half}>
            <Pressable
              accessibilityRole="radio"
              accessibilityLabel={label}
              aria-checked={code === chosen}
              onPress={() => onChoose(code)}
              style={[styles.card, isInactive ? !isNew && styles.grey : code === chosen && marked(code)]}
            >
              <ChargeModeBadge mode={code} disabled={isInactive} />
              <Text color={isNew ? 'text' : 'label'} style={styles.label}>
                {label}
              </Text>
            </Pressable>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={`${t('charging.mode.des')}: ${label}`}
              onPress={() => describe(code === GREEN ? 'Green' : 'Fast')}
              style={styles.help}
            >
              {isNew ? <Ellipsis color={colors.hint} /> : <CustomIcon name="icon_app_help" size={20} color="#B5B5B5" />}
            </Pressable>
          </View>
        );
      })}
      {isNew && (
        <BottomModal
          visible={sheet.visible}
          closable
          header={t(DESCRIPTIONS[sheet.mode].title)}
          onCancel={() => setSheet({ ...sheet, visible: false })}
        >
          <ModeDescription mode={sheet.mode} />
        </BottomModal>
      )}
    </View>
  );
}

const Ellipsis = ({ color }: { color: string }) => (
  <View style={plain.dots}>
    {[0, 1, 2].map((dot) => (
      <View key={dot} style={[plain.dot, { backgroundColor: color }]} />
    ))}
  </View>
);

/**
 * These styles are the same in both looks, so they need no hook.
 */
const plain = StyleSheet.create({ dots: { flexDirection: 'row', gap: 3 }, dot: { width: 4, height: 4, borderRadius: 2 } });

/**
 * A card has a border of width 1 even when unmarked, in the classic look in the card's own colour,
 * so marking it changes colours and not its size.
 */
const useStyles = lookStyles((colors, look) => {
  const isNew = look === 'new';
  return {
    pair: { flexDirection: 'row', gap: 10 },
    half: { flex: 1 },
    card: {
      flexGrow: 1,
      gap: 12,
      padding: 16,
      borderRadius: 12,
      borderWidth: 1,
      ...(isNew
        ? { backgroundColor: '#26272B', borderColor: colors.line }
        : { alignItems: 'center', backgroundColor: colors.card, borderColor: colors.card }),
    },
    grey: { backgroundColor: '#F5F5F5', borderColor: '#F5F5F5' },
    label: { fontSize: 16, lineHeight: 22, textAlign: isNew ? 'left' : 'center' },
    help: {
      position: 'absolute',
      top: isNew ? 6 : 0,
      right: isNew ? 4 : 0,
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
    },
  };
});
