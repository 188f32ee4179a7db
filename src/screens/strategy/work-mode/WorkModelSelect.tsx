import { useLayoutEffect, useState } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { collapseSinogram } from '../../../base/textWidth';
import type { SettingOption } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { screenWidth } from '../../../theme/style';
import { Button } from '../../../ui/look/Button';
import { useColors } from '../../../ui/look/colors';
import { Page } from '../../../ui/look/Page';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { ChoiceCard } from '../shared/ChoiceCard';
import { SendSheet } from '../shared/SendSheet';
import { useWorkModeSelect, type WorkModeParams } from './useWorkModeSelect';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/workModel': WorkModeParams | undefined;
  }
  interface RouteResults {
    '/screens/paramsController/workModel': Record<string, { value: number; valueName: string }>;
  }
}

/** Picks the work mode of an inverter, or its EMS dispatch mode, and writes it through the cloud. */
export default function WorkModelSelect({ route, navigation }: ScreenProps<'/screens/paramsController/workModel'>) {
  const { t } = useI18nFormat();
  const params = route.params ?? {};
  const page = useWorkModeSelect(params);
  const title = params.isEmsDispatchMode && t('config.station.device.dispatch.mode.EMS');
  useLayoutEffect(() => {
    if (title) navigation.setOptions({ title });
  }, [navigation, title]);
  return (
    <>
      <Page source={page.source} footer={<Button title={t('base.affirm')} disabled={!page.canSend} onPress={page.send} />}>
        {(modes) =>
          modes.map((mode) => (
            <ModeCard key={mode.value} mode={mode} isSelected={mode === page.selected} onSelect={() => page.select(mode.value)} />
          ))
        }
      </Page>
      <SendSheet {...page.sheet} onClose={page.closeSendModal} />
    </>
  );
}

function ModeCard({ mode, ...card }: { mode: SettingOption; isSelected: boolean; onSelect: () => void }) {
  const { t } = useI18nFormat();
  const { hint } = useColors();
  const [isOpen, setOpen] = useState(false);
  const text = t(mode.desc ?? '');
  const { collapse, displayText } = collapseSinogram(text, screenWidth);
  // This brand's button colour is too light for text.
  const accent = AppTheme.headerKey === 'NXL' ? '#C06715' : undefined;
  return (
    <ChoiceCard {...card} title={t(mode.text)} description={isOpen ? text : displayText} accent={accent} isTinted>
      {collapse && (
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={t('base.detail')}
          aria-expanded={isOpen}
          hitSlop={14}
          onPress={() => setOpen(!isOpen)}
          style={styles.arrow}
        >
          <CustomIcon name={isOpen ? 'icon_app_arrow-up_16' : 'icon_app_arrow-down_16'} size={18} color={hint} />
        </TouchableOpacity>
      )}
    </ChoiceCard>
  );
}

const styles = StyleSheet.create({ arrow: { alignSelf: 'flex-end', marginBottom: -8 } });
