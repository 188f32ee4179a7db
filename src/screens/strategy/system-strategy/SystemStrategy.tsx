/*
 * Lists the strategies as cards and sends the chosen one. `useSystemStrategy` holds the state and
 * the permissions; the page passes it selections and presses and draws what it returns. The footer
 * button starts the confirmation, a question dialog can stand before `sendCmd`, and a sheet then
 * carries out the sending and reports back through `closeSendModal`. The look decides which dialog
 * and which sheet are used, but both pairs are wired to the same handlers.
 */
import { View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { ConfirmModal } from '../../../ui/classic/ConfirmModal';
import { Button } from '../../../ui/look/Button';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { ConfirmModal as ConfirmModalNew } from '../../../ui/newui/ConfirmModal';
import { ButtonCommand } from '../../params/shared/ChoiceCommands';
import { SettingRow, SettingRows } from '../../params/shared/SettingRow';
import { ChoiceCard } from '../shared/ChoiceCard';
import { Hint } from '../shared/Hint';
import { LoadingModal } from '../shared/LoadingModal';
import { SendSheet } from '../shared/SendSheet';
import { plainRow } from '../shared/ValueRow';
import { IntelligentCard } from './IntelligentCard';
import { STRATEGY, type Strategy } from './strategies';
import { type SystemStrategyParams, useSystemStrategy } from './useSystemStrategy';

/**
 * Adds this path to the shared route types, which is what types `route.params` below. It may be
 * undefined, so the page falls back to an empty object.
 */
declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/systemStrategy': SystemStrategyParams | undefined;
  }
}

type Model = ReturnType<typeof useSystemStrategy>;

/** Chooses who decides when the battery charges: prices, the sun, or a plan by the clock. */
export default function SystemStrategy({ route }: ScreenProps<'/screens/paramsController/systemStrategy'>) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const page = useSystemStrategy(route.params ?? {});
  const { sheet, selected } = page;
  // The intelligent choice labels the button as leading to settings, the others as a plain
  // confirmation.
  const title = t(selected.value === STRATEGY.intelligent ? 'settingBtn' : 'base.affirm');
  // Shared by both dialogs, so the wording and the visibility cannot differ between the looks.
  const question = { visible: page.isAsking, content: t('intelligent.to.other.note'), confirmText: t('base.affirm'), isSensitive: true };
  return (
    <>
      <Page source={page.source} footer={<Button title={title} disabled={!page.canConfirm} loading={page.isBusy} onPress={page.confirm} />}>
        {(cards) => cards.map((card) => <StrategyCard key={card.value} card={card} page={page} />)}
      </Page>
      {isNew ? (
        <>
          <ConfirmModalNew {...question} header={t('note')} onConfirm={page.sendCmd} onCancel={page.stopAsking} />
          <LoadingModal {...sheet.content} visible={sheet.isOpen} content={t(selected.text)} close={page.closeSendModal} />
        </>
      ) : (
        <>
          <ConfirmModal {...question} title={t('note')} confirm={page.sendCmd} cancel={page.stopAsking} onBack={page.stopAsking} />
          <SendSheet {...sheet} onClose={page.closeSendModal} />
        </>
      )}
    </>
  );
}

/**
 * Draws one strategy and adds what only some of them have: the gradient card for intelligent mode,
 * a hint for the self-defined one, and an entry to the plan for time of use.
 */
function StrategyCard({ card: { value, text, desc }, page }: { card: Strategy; page: Model }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const { accent } = useColors();
  const isNew = useLook() === 'new';
  const isSelected = value === page.selected.value;
  // `disabled` blocks only the choosing. The rows inside a card have permissions of their own, so
  // a card that cannot be chosen may still open its details.
  const card = { title: t(text), description: t(desc), isSelected, disabled: !page.maySelect, onSelect: () => page.select(value) };
  // The link to further settings appears only on a selected classic card; in the new look this
  // card has no inner row.
  if (value === STRATEGY.intelligent) {
    return (
      <IntelligentCard {...card} isDynamic={page.isDynamic}>
        {isSelected && !isNew && (
          <View style={styles.entry}>
            <SettingRows>
              <SettingRow {...plainRow('setting.more')} disabled={!page.mayOpenIntelligent} onPress={page.openIntelligent} />
            </SettingRows>
          </View>
        )}
      </IntelligentCard>
    );
  }
  // On a selected card the hint takes the accent, matching the coloured title; `Hint` applies it
  // in the classic look only.
  const help = value === STRATEGY.selfDefined && (
    <Hint title={t('note')} text={t('self.defined.mode.msg')} color={isSelected ? accent : undefined} />
  );
  // Being selected is not enough for the plan entry: `runsPlan` must hold too, and `mayOpenPlan`
  // then decides whether it can be pressed.
  return (
    <ChoiceCard {...card} help={help}>
      {isSelected && value === STRATEGY.timeOfUse && page.runsPlan && (
        <View style={styles.entry}>
          <SettingRows>
            <ButtonCommand
              {...plainRow('directConnection.quickSetting.chargeManager')}
              disabled={!page.mayOpenPlan}
              onPress={page.openPlan}
            />
          </SettingRows>
        </View>
      )}
    </ChoiceCard>
  );
}

/**
 * The new look sets the entry in a filled box of its own. The classic one separates it by a line
 * and pulls the card's bottom edge up by 16.
 */
const useStyles = lookStyles((colors, look) => ({
  entry:
    look === 'new'
      ? { marginTop: 12, paddingHorizontal: 12, borderRadius: 12, backgroundColor: colors.fill }
      : { marginTop: 12, marginBottom: -16, borderTopWidth: 1, borderColor: colors.line },
}));
