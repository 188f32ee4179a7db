/*
 * Lets an owner choose between the classic and the new look and applies the choice on a button
 * press. A press on a card changes only local state; toggleUI makes the choice real, after which
 * the navigation is reset to the owner's home. The cards are drawn in the look now in force,
 * whichever one is selected. Both kinds of card get the same option, selection and press handler.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigationRef } from '../../../base/navigationRef';
import { watchSession } from '../../../base/perUser';
import { useBusy } from '../../../core/hooks/useBusy';
import { useUITheme } from '../../../core/session/pageStyle';
import { useI18nFormat } from '../../../i18n';
import { roleHome } from '../../../navigation/roleHome';
import { AppTheme } from '../../../theme';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { UncheckedGlyph } from '../../../ui/shared/icons/glyphs';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { LookCard, ProBadge } from '../LookCard';
import { LookPreview } from '../LookPreview';
import { type LookOption, lookOptions } from '../lookOptions';

/**
 * The card acts as a radio button, so its role and checked state tell a screen reader what the
 * icon and colours show. The badge goes by the option and not by the selection, so the new look
 * carries it even when it is not chosen.
 */
function ClassicLookCard({ option, isSelected, onPress }: { option: LookOption; isSelected: boolean; onPress: () => void }) {
  const { t } = useI18nFormat();
  // Undefined leaves each Text the colour of its own kind.
  const color = isSelected ? 'accent' : undefined;
  return (
    <Card
      role="radio"
      isChecked={isSelected}
      onPress={onPress}
      style={styles.card}
      contentStyle={[styles.frame, isSelected && styles.selected]}
    >
      <View style={styles.content}>
        <View style={styles.texts}>
          <View style={styles.heading}>
            {isSelected ? <CustomIcon name="icon_app_success_22" size={22} color={AppTheme.buttonColor} /> : <UncheckedGlyph size={22} />}
            <Text kind="title" color={color}>
              {t(option.title)}
            </Text>
          </View>
          <Text kind="label" color={color}>
            {t(option.description)}
          </Text>
        </View>
        <LookPreview isNewUI={option.isNewUI} width={66} />
      </View>
      {option.isNewUI && <ProBadge style={styles.badge} />}
    </Card>
  );
}

/** An owner changes the look, and the app starts again at the overview. */
export default function AppearanceScreen() {
  const { t } = useI18nFormat();
  const { isNewUI, toggleUI } = useUITheme();
  // The choice starts at the look in force and then goes its own way. From the classic look, a
  // press on the other card sets this to true while isNewUI stays false until the button is
  // pressed.
  const [wantsNewUI, setWantsNewUI] = useState(isNewUI);
  // The busy flag is left out, so the button shows no progress while the look changes.
  const [, run] = useBusy();

  const apply = () =>
    run(async () => {
      // The watch must begin before the wait, so that it covers the whole change. If the session
      // is over by the time toggleUI is done, the reset is skipped and the owner's home is not
      // opened for someone else.
      const lasts = watchSession();
      // The reset comes after this wait, so the home page opens in the new look. With a single
      // route at index 0, there is no page to go back to.
      await toggleUI(wantsNewUI);
      // This page is mounted anew when the look changes, so its own navigation is not asked.
      if (lasts()) navigationRef.reset({ index: 0, routes: [roleHome('OWNER')] });
    });

  return (
    <Page contentStyle={styles.page} footer={<Button title={t('settingBtn')} onPress={apply} />}>
      {lookOptions.map((option) => {
        // Exactly one card is selected, as long as the options differ in isNewUI.
        const card = { option, isSelected: option.isNewUI === wantsNewUI, onPress: () => setWantsNewUI(option.isNewUI) };
        return isNewUI ? <LookCard key={option.title} {...card} isDark /> : <ClassicLookCard key={option.title} {...card} />;
      })}
    </Page>
  );
}

/**
 * The frame has a transparent border of width 1 when not selected, so choosing a card colours the
 * border without moving its content. Hidden overflow cuts the badge in the corner to the card's
 * rounding.
 */
const styles = StyleSheet.create({
  page: { padding: 16, gap: 16 },
  card: { margin: 0 },
  frame: { paddingVertical: 24, borderWidth: 1, borderRadius: 8, borderColor: 'transparent', overflow: 'hidden' },
  selected: { borderColor: AppTheme.primaryColor ?? AppTheme.buttonColor },
  content: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 12 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  badge: { position: 'absolute', top: 0, right: 0, backgroundColor: AppTheme.buttonColor },
});
