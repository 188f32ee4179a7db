/*
 * Shows the modes that an inverter offers as cards and sends the picked one when the footer button
 * is pressed. The state lives in useWorkModeSelect: a tap on a card passes its value to select,
 * the button calls send, and the sheet beside the page is closed through closeSendModal. The
 * route's parameters and result are typed here as well.
 */
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import type { SettingOption } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { usePageTitle } from '../../../navigation/usePageTitle';
import { AppTheme } from '../../../theme';
import { Button } from '../../../ui/look/Button';
import { useColors } from '../../../ui/look/colors';
import { Page } from '../../../ui/look/Page';
import { useFoldedText } from '../../../ui/look/useFoldedText';
import { ChoiceCard } from '../shared/ChoiceCard';
import { SendSheet } from '../shared/SendSheet';
import { useWorkModeSelect, type WorkModeParams } from './useWorkModeSelect';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/workModel': WorkModeParams | undefined;
  }
  // The result is a record by text key, and each entry carries the value together with its display
  // name.
  interface RouteResults {
    '/screens/paramsController/workModel': Record<string, { value: number; valueName: string }>;
  }
}

/** Picks the work mode of an inverter, or its EMS dispatch mode, and writes it through the cloud. */
export default function WorkModelSelect({ route }: ScreenProps<'/screens/paramsController/workModel'>) {
  const { t } = useI18nFormat();
  // The route may be opened without parameters, and the hook and the title below both need an
  // object.
  const params = route.params ?? {};
  const page = useWorkModeSelect(params);
  usePageTitle(params.isEmsDispatchMode && 'config.station.device.dispatch.mode.EMS');
  // A card counts as selected by identity, so page.selected must be the very object from the list;
  // a copy with an equal value would mark none.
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

/**
 * Selection and tap handler pass straight through to ChoiceCard; the folded description and its
 * arrow are made here.
 */
function ModeCard({ mode, ...card }: { mode: SettingOption; isSelected: boolean; onSelect: () => void }) {
  const { t } = useI18nFormat();
  const { hint } = useColors();
  const { text, arrow } = useFoldedText(t(mode.desc ?? ''), { size: 18, color: hint, style: styles.arrow });
  // This brand's button colour is too light for text.
  const accent = AppTheme.headerKey === 'NXL' ? '#C06715' : undefined;
  return (
    <ChoiceCard {...card} title={t(mode.text)} description={text} accent={accent} isTinted>
      {arrow}
    </ChoiceCard>
  );
}

const styles = StyleSheet.create({ arrow: { alignSelf: 'flex-end', marginBottom: -8 } });
