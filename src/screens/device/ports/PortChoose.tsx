import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { SingleCheckedImage, SingleUncheckedImage } from '../../../ui/newui/selectionMarks';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { PortsPicture } from './PortsPicture';
import type { PortOption } from './portRules';

declare module '../../../base/routes' {
  interface RouteParams {
    '/device/port/choose': { portOptions?: PortOption[]; value?: string; onSelect?: (port: { text: string; value: string }) => void };
  }
}

/** The output port that a generator or smart load is wired to. */
export default function PortChoose({ navigation, route }: ScreenProps<'/device/port/choose'>) {
  const { portOptions = [], value = '', onSelect } = route.params ?? {};
  const { t } = useI18nFormat();
  const toast = useToast();
  const colors = useColors();
  const isNew = useLook() === 'new';
  const [chosen, setChosen] = useState(value);

  const confirm = () => {
    onSelect?.({ text: portOptions.find((option) => option.value === chosen)?.label ?? '', value: chosen });
    navigation.goBack();
  };
  const picture = (
    <View style={styles.picture}>
      <PortsPicture chosen={chosen} />
    </View>
  );
  return (
    <Page footer={<Button title={t('base.affirm')} onPress={confirm} />}>
      {isNew ? picture : <Card>{picture}</Card>}
      {portOptions.map(({ value: port, label, occupy }) => {
        const isOn = port === chosen;
        const Mark = isOn ? SingleCheckedImage : SingleUncheckedImage;
        return (
          <Card key={port} contentStyle={[styles.flush, isOn && !isNew && { backgroundColor: `${colors.accent}1F` }]}>
            <Pressable
              accessibilityRole="radio"
              accessibilityLabel={label}
              aria-checked={isOn}
              onPress={() => (occupy ? toast(t('device.port.occupy')) : setChosen(port))}
              style={[styles.row, occupy && styles.taken]}
            >
              <Text color={isOn && !isNew ? 'accent' : 'text'}>{label}</Text>
              {isNew ? <Mark style={styles.mark} /> : isOn && <CustomIcon name="icon_app_check_16" size={16} color={colors.accent} />}
            </Pressable>
          </Card>
        );
      })}
    </Page>
  );
}

const styles = StyleSheet.create({
  picture: { alignItems: 'center', paddingVertical: 12 },
  flush: { padding: 0 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 54, paddingHorizontal: 16 },
  taken: { opacity: 0.4 },
  mark: { marginRight: -16 },
});
