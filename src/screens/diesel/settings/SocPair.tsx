import { StyleSheet, View } from 'react-native';
import type { SettingDefinition } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { Text } from '../../../ui/look/Text';
import { NumberField } from '../../params/shared/InputCommand';
import { type RowProps, SettingRow } from '../../params/shared/SettingRow';

type Props = Omit<RowProps, 'setting'> & { settings: SettingDefinition[]; messages: Record<string, string>; isOrderWrong: boolean };

/** Start and stop SOC side by side, with one line below for the first thing that is wrong with them. */
export function SocPair({ settings, messages, isOrderWrong, ...row }: Props) {
  const { t } = useI18nFormat();
  const order = isOrderWrong ? t('diesel.socRangeTip') : '';
  const message = settings.map(({ key }) => messages[key]).find(Boolean) ?? order;
  const [start, stop] = settings.map((setting, place) => (
    <View key={setting.key} style={styles.half}>
      <SettingRow
        {...row}
        setting={setting}
        below={
          <View style={styles.field}>
            <View style={styles.half}>
              <NumberField {...row} setting={setting} width="full" message={messages[setting.key] || (place ? order : '')} />
            </View>
            {!place && <Text style={styles.dash}>-</Text>}
          </View>
        }
      />
    </View>
  ));
  return (
    <View>
      <View style={styles.pair}>
        {start}
        {stop}
      </View>
      {!!message && (
        <Text kind="hint" color="danger" accessibilityLiveRegion="polite" style={styles.message}>
          {message}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row' },
  half: { flex: 1 },
  field: { flexDirection: 'row', alignItems: 'center', paddingBottom: 4 },
  dash: { marginTop: 6, marginRight: 14 },
  message: { marginBottom: 10 },
});
