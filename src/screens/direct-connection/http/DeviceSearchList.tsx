import { StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { SelectPanel, type SelectPanelProps } from '../../../ui/forms/classic/SelectPanel';
import type { PanelOption } from '../../../ui/forms/rules/optionPanel';
import { Button } from '../../../ui/look/Button';
import { Text } from '../../../ui/look/Text';

type Props = Omit<SelectPanelProps, 'value'> & { value?: PanelOption; onSearch?: () => void };

const TIPS = ['login.searchDeviceTip', 'login.searchDeviceTip1', 'login.searchDeviceTip2'];

/** A panel to choose one of the devices that a search in the Wi-Fi has found. */
export function DeviceSearchList({ value, onSearch, ...panel }: Props) {
  const { t } = useI18nFormat();
  const isEmpty = !panel.options?.length;
  return (
    <SelectPanel
      hideHeaderConfirmBtn
      maxCount={1}
      title={t('login.deviceList')}
      loadingText={t('login.deviceListLoading')}
      itemHeight={80}
      setHeightStyle={{ height: isEmpty ? 220 : 383 }}
      value={value && [value]}
      after={
        <View style={styles.footer}>
          {isEmpty && (
            <View style={styles.tips}>
              {TIPS.map((tip) => (
                <Text key={tip} kind="hint">
                  {t(tip)}
                </Text>
              ))}
            </View>
          )}
          <Button title={t('login.searchDevice')} onPress={onSearch} style={styles.button} />
        </View>
      }
      {...panel}
    />
  );
}

const styles = StyleSheet.create({
  footer: { marginBottom: 44 },
  tips: { minHeight: 127, marginTop: 12, marginHorizontal: 30, marginBottom: 24 },
  button: { marginHorizontal: 16 },
});
