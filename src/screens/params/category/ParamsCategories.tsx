/*
 * Shows one category of a device's settings as cards of rows, collects the edits and sends them on
 * confirmation. useCategoryPage holds the state: its source feeds Page, which calls content with
 * the loaded view, and each row or tab reports an edit through page.change. The button calls
 * page.submit, and any question, send step or result then appears in the dialogs and the sheet
 * beside the page. Whether a control is enabled depends on the device being online, the viewer's
 * rights and a reading in progress.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { isCHARGING_STATION } from '../../../device/identity/deviceTypes';
import { JudgeBatteryNum } from '../../../device/settings/features';
import { loadControlPort } from '../../../device/settings/rows/ports';
import type { SettingDefinition } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { usePageTitle } from '../../../navigation/usePageTitle';
import { Button } from '../../../ui/look/Button';
import { Confirm } from '../../../ui/look/Confirm';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { NoSettings } from '../NoSettings';
import { CloudSendSheet } from '../shared/CloudSendSheet';
import { isLocked, isSlave } from '../shared/cloudPage';
import type { PageView } from '../shared/editCycle';
import { SendQuestions } from '../shared/SendQuestions';
import { SettingItem } from '../shared/SettingItem';
import { StatementLink } from '../shared/StatementLink';
import { useLogButton } from '../shared/useLogButton';
import { UserLook } from '../UserLook';
import { SettingCard } from './SettingCard';
import { useCategoryPage } from './useCategoryPage';
import { useOpenSetting } from './useOpenSetting';
import { WorkModeTab } from './WorkModeTab';

type Props = ScreenProps<'/screens/paramsController/paramsCategories'>;

const DEVELOPER_TIP = 'config.station.device.developer.tips';

/** The settings of one category of a device, read and written through the cloud. */
export default function ParamsCategories(props: Props) {
  // The key ties the inner page to one device and category. If either changes, the page is mounted
  // anew, so edits and an answered warning do not carry over.
  const { sn, categoryKey } = props.route.params ?? {};
  return (
    <UserLook>
      <CategoryPage key={`${sn} ${categoryKey}`} {...props} />
    </UserLook>
  );
}

function CategoryPage(props: Props) {
  const { t } = useI18nFormat();
  const look = useLook();
  const { params = {} } = props.route;
  const { categoryKey } = params;
  usePageTitle(params.routeName ?? 'owner.paramsSetting');
  const { deviceType } = props.route.params ?? {};
  // A smart load has no menu that would lead to its log.
  useLogButton(deviceType === 'SMART_LOAD' && { sn: props.route.params?.sn, deviceType });
  const page = useCategoryPage(params);
  const view = page.source.value;
  const open = useOpenSetting(params, view?.context);
  // Taken as one battery until the first view has been loaded. With two, the rows get their title
  // suffix, and cards and the send sheet are told as well.
  const batteryNum = view ? JudgeBatteryNum(view.context) : 1;
  // The category key can be a list; only one with "developerDebug" in second place counts here.
  // The warning is therefore open from the first render.
  const isForDevelopers = typeof categoryKey === 'object' && categoryKey[1] === 'developerDebug';
  const [isWarning, setWarning] = useState(isForDevelopers);

  const content = ({ context, cards, messages }: PageView) => {
    // The port whose settings the device reports as controlling. The hint below appears only if
    // this port and the one the page was opened for are both known and differ.
    const controlled = loadControlPort(context.values);
    // page.resets is part of the key, so when it changes the rows are mounted again and lose
    // whatever they held themselves. A row is locked for visitors and by its own isLocked rule,
    // while the work mode tab goes by isShare and isSlave instead.
    const row = (setting: SettingDefinition) => (
      <SettingItem
        key={`${setting.key} ${page.resets}`}
        setting={setting}
        context={context}
        suffix={batteryNum === 2 ? setting.title_suffix : undefined}
        disabled={!page.isOnline || page.isVisitor || page.isReading || isLocked(setting, context)}
        message={messages[setting.key]}
        isVertical={look === 'classic'}
        onChange={page.change}
        onOpen={open}
      />
    );
    return (
      <>
        {!!params.port && !!controlled && controlled !== params.port && (
          <Text kind="hint" style={styles.centred}>
            {t('device.oneSetOfSettings')}
          </Text>
        )}
        {context.workModeTab && categoryKey === 'workMode' && (
          <WorkModeTab
            tab={context.workModeTab}
            disabled={!page.isOnline || page.isShare || page.isReading || isSlave(context)}
            onChange={page.change}
          />
        )}
        {cards.map((card) => (
          <SettingCard key={String(card.group.options)} {...card} context={context} batteryNum={batteryNum} isOwner={page.isOwner}>
            {card.settings.map(row)}
          </SettingCard>
        ))}
      </>
    );
  };

  // The button needs at least one card and a viewer who is not a visitor. The double negation
  // matters: a bare length of 0 would be rendered as text outside a Text element, which React
  // Native does not allow.
  const footer = (
    <>
      {isCHARGING_STATION(params.sn) && <StatementLink />}
      {isForDevelopers && (
        <Text kind="hint" color={look === 'new' ? 'hint' : 'danger'} style={styles.centred}>
          {t(DEVELOPER_TIP)}
        </Text>
      )}
      {!!view?.cards.length && !page.isVisitor && (
        <Button title={t('base.affirm')} disabled={!page.canSend} loading={page.isReading} onPress={page.submit} />
      )}
    </>
  );

  return (
    <>
      <Page
        hasFields
        source={page.source}
        isEmpty={({ cards }) => cards.length === 0}
        empty={<NoSettings text="noSettingTips" />}
        footer={footer}
      >
        {content}
      </Page>
      <Confirm visible={!!page.asking?.isOpen} title={t('remind')} onConfirm={() => page.answer(true)} onCancel={() => page.answer(false)}>
        {t(page.asking?.text ?? '')}
      </Confirm>
      <Confirm
        visible={isWarning}
        title={t('base.warn')}
        onConfirm={() => setWarning(false)}
        onCancel={() => {
          // Refusing the warning closes it and leaves the page; accepting it only closes it.
          setWarning(false);
          props.navigation.goBack();
        }}
      >
        {t(DEVELOPER_TIP)}
      </Confirm>
      <SendQuestions steps={page.steps} />
      <CloudSendSheet sending={page.steps.sending} batteryNum={batteryNum} onClose={page.closeSheet} />
    </>
  );
}

const styles = StyleSheet.create({ centred: { textAlign: 'center' } });
