/*
 * Draws the building blocks of a firmware update page: a framed block with an optional heading,
 * the two version numbers, the release notes and a consent checkbox. The version and notes blocks
 * both sit in the shared frame, so the choice between the looks is made for them in one place,
 * while the checkbox stands alone and picks its own mark. Nothing here keeps state: texts and the
 * consent flag come in as props, and a tap on the checkbox only reports the wanted value.
 */
import type { ReactNode } from 'react';
import { Pressable, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { Fact } from '../../../ui/look/Fact';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { MultipleCheckedImage, MultipleUncheckedImage } from '../../../ui/newui/selectionMarks';

/** A card in the classic look; in the new one a line sets it off from the one above. */
export function Section({ title, isFirst, children }: { title?: string; isFirst?: boolean; children: ReactNode }) {
  const styles = useStyles();
  const isNew = useLook() === 'new';
  // A missing or empty title makes this false, which React renders as nothing, so the children
  // start at the top of the frame.
  const heading = !!title && (
    <View style={styles.heading}>
      {!isNew && <View style={styles.accent} />}
      <Text kind="title" accessibilityRole="header">
        {title}
      </Text>
    </View>
  );
  // In the classic look the style below is false and the card keeps its own. In the new look a
  // line is drawn above every section that isn't marked isFirst, so the top section of a page has
  // to carry that flag.
  const Frame = isNew ? View : Card;
  return (
    <Frame style={isNew && [styles.plain, !isFirst && styles.divided]}>
      {heading}
      {children}
    </Frame>
  );
}

export function Versions({ current, latest, isFirst }: { current?: string | null; latest?: string | null; isFirst?: boolean }) {
  const { t } = useI18nFormat();
  return (
    <Section isFirst={isFirst}>
      <Fact label={t('directConnection.quickSetting.currentVersion')} value={current} lines={2} />
      <Fact label={t('directConnection.quickSetting.latestVersion')} value={latest} lines={2} color="accent" />
    </Section>
  );
}

/** One text for each part of the firmware. */
export function ReleaseNotes({ notes }: { notes: string[] }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  // The order of the notes decides their labels: place 0 gets firmware1, a later one firmware2.
  // The caller has to keep the parts in a fixed order.
  return (
    <Section title={t('firmware.description')}>
      {notes.map((text, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a part is its place
        <View key={place} style={[styles.part, place > 0 && [styles.divided, styles.laterPart]]}>
          <Text>{t(place === 0 ? 'firmware1' : 'firmware2')}</Text>
          <Text kind="label">{text}</Text>
        </View>
      ))}
    </Section>
  );
}

/**
 * The mark follows the prop alone. With isGiven false a press calls onChange(true), and the tick
 * appears only once the caller passes true back.
 */
export function Consent({ isGiven, onChange }: { isGiven: boolean; onChange: (isGiven: boolean) => void }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const colors = useColors();
  const NewMark = isGiven ? MultipleCheckedImage : MultipleUncheckedImage;
  return (
    <Pressable accessibilityRole="checkbox" aria-checked={isGiven} onPress={() => onChange(!isGiven)} style={styles.consent}>
      {useLook() === 'new' ? (
        <NewMark style={styles.newMark} />
      ) : (
        <Svg width={20} height={20} fill="none">
          <Rect
            x={1}
            y={1}
            width={18}
            height={18}
            rx={4}
            fill={isGiven ? colors.accent : colors.card}
            stroke={isGiven ? colors.accent : colors.hint}
          />
          {isGiven && <Path d="M5.5 10.2l3.2 3.2 5.8-6.4" stroke="#fff" strokeWidth={2} strokeLinecap="round" strokeLinejoin="round" />}
        </Svg>
      )}
      <Text kind="hint" color="label" style={styles.consentText}>
        {t('firmwareUpdateRemind')}
      </Text>
    </Pressable>
  );
}

/**
 * The negative margin of newMark lets the image take up 19 units less on each side than it draws,
 * so the row stays tight around it.
 */
const useStyles = lookStyles((colors, look) => ({
  plain: { marginHorizontal: 16, paddingVertical: 16 },
  divided: { borderTopWidth: 1, borderColor: colors.line },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    ...(look === 'classic' && { paddingBottom: 12, borderBottomWidth: 1, borderColor: colors.line }),
  },
  accent: { width: 3, height: 14, borderRadius: 2, backgroundColor: colors.accent },
  part: { gap: 4, paddingTop: 12 },
  laterPart: { marginTop: 12 },
  consent: { flexDirection: 'row', gap: 10, paddingVertical: 4 },
  newMark: { margin: -19 },
  consentText: { flex: 1 },
}));
