/*
 * Shows each way to connect the batteries as a card with its title and a wiring drawing, in the
 * classic controls. The options, the current value and both actions come from
 * useBatteryConnection. A tap on a card only passes that option's value to setValue; nothing is
 * confirmed until the button below the list calls confirm.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { Card } from '../../ui/classic/Card';
import { OdmIcon } from '../../ui/classic/OdmIcon';
import { RefreshView } from '../../ui/classic/RefreshView';
import { TButton } from '../../ui/classic/TButton';
import { useSafeBottomHeight } from '../../ui/newui/useSafeBottomHeight';
import { BatteryWiring } from './BatteryWiring';
import { type BatteryConnectionProps, useBatteryConnection } from './useBatteryConnection';

export default function BatteryConnectionMethodPicker(props: BatteryConnectionProps) {
  const { t } = useI18nFormat();
  const bottom = useSafeBottomHeight();
  const { options, value, setValue, confirm } = useBatteryConnection(props);
  return (
    <View style={styles.page}>
      <RefreshView hasPullRefresh={false}>
        {options.map((option) => {
          // This one comparison marks the chosen card for the eye (background, title colour, check
          // mark, colour of the drawing) and for screen readers through aria-checked, so the two
          // cannot disagree.
          const isChosen = option.value === value;
          return (
            <Card key={option.value} containerStyle={[styles.card, isChosen && styles.chosen]}>
              <TouchableOpacity
                accessibilityRole="radio"
                accessibilityLabel={t(option.text)}
                aria-checked={isChosen}
                activeOpacity={0.85}
                onPress={() => setValue(option.value)}
              >
                <View style={styles.head}>
                  <Text style={[styles.title, isChosen && styles.accent]}>{t(option.text)}</Text>
                  {isChosen && <OdmIcon name="icon_app_checked-symbol_24" size={22} />}
                </View>
                <View style={styles.picture}>
                  <BatteryWiring method={option.value} color={isChosen ? AppTheme.buttonColor : AppTheme['--color']} />
                </View>
              </TouchableOpacity>
            </Card>
          );
        })}
      </RefreshView>
      <TButton title={t('base.affirm')} onPress={confirm} containerStyle={[styles.button, { marginBottom: bottom }]} />
    </View>
  );
}

/**
 * The head's minimum height of 24 has room for the 22-point check mark, so a card does not grow
 * when it gets chosen.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppTheme.bgColor },
  card: { marginHorizontal: 16, marginTop: 16 },
  chosen: { backgroundColor: AppTheme.selectSiteBgColor },
  head: { minHeight: 24, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: 16, fontWeight: '500', color: '#111111' },
  accent: { color: AppTheme.buttonColor },
  picture: { marginTop: 12, alignItems: 'center' },
  button: { marginHorizontal: 16, marginTop: 12 },
});
