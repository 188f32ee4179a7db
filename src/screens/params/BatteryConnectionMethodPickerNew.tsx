/*
 * Offers the battery connection methods as cards in the new look, with the selection mark in each
 * card's header and the wiring drawing below. State and actions come from useBatteryConnection: a
 * press on a card calls setValue, and the button under the scrolling list calls confirm.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { Card } from '../../ui/newui/Card';
import { SingleCheckedImage, SingleUncheckedImage } from '../../ui/newui/selectionMarks';
import { TButton } from '../../ui/newui/TButton';
import { useSafeBottomHeight } from '../../ui/newui/useSafeBottomHeight';
import { BatteryWiring } from './BatteryWiring';
import { type BatteryConnectionProps, useBatteryConnection } from './useBatteryConnection';

/**
 * Spread into the chosen card alone. For the others the spread value is false, which adds no
 * props, so their header stays as Card draws it. The gradient runs from x 0, y 1 to x 1, y 0, and
 * its last colour is also that of the chosen drawing.
 */
const chosenHeader = {
  headerBackgroundGradientColors: ['#674DA1', '#7F4DCC', '#BB80FF'],
  headerBackgroundGradientStartAndEnd: { start: { x: 0, y: 1 }, end: { x: 1, y: 0 } },
};

export default function BatteryConnectionMethodPickerNew(props: BatteryConnectionProps) {
  const { t } = useI18nFormat();
  const bottom = useSafeBottomHeight();
  const { options, value, setValue, confirm } = useBatteryConnection(props);
  return (
    <View style={styles.page}>
      <ScrollView>
        {options.map((option) => {
          const isChosen = option.value === value;
          return (
            <Card
              key={option.value}
              headerTitle={t(option.text)}
              headerIcon={isChosen ? <SingleCheckedImage /> : <SingleUncheckedImage />}
              onPress={() => setValue(option.value)}
              style={styles.card}
              {...(isChosen && chosenHeader)}
            >
              <View style={styles.picture}>
                <BatteryWiring method={option.value} color={isChosen ? '#BB80FF' : '#fff'} />
              </View>
            </Card>
          );
        })}
      </ScrollView>
      <TButton title={t('base.affirm')} onPress={confirm} containerStyle={{ marginBottom: bottom }} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 16 },
  card: { marginTop: 16 },
  picture: { paddingVertical: 12, alignItems: 'center' },
});
