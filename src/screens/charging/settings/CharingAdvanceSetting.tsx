/*
 * Shows and edits the settings of a charger, which are read from and written to its master. The
 * charger's own facts are laid over the master's values, `cloudPage` makes a page of them, and
 * `useEdits` keeps the changes and yields the view that is drawn. Confirming builds the list to
 * send from that view, if need be after a question, and hands it to the send sheet. Closing the
 * sheet drops the edits and reads the master again.
 */
import { Fragment, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useAppSelector } from '../../../core/store';
import { judeCpmainbreakercurrentlimitTip } from '../../../device/settings/features';
import { chargerGroups } from '../../../device/settings/groups';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Empty } from '../../../ui/look/Empty';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { CloudSendSheet } from '../../params/shared/CloudSendSheet';
import { cloudPage, cloudSendList, isSlave } from '../../params/shared/cloudPage';
import { SettingItem } from '../../params/shared/SettingItem';
import { SettingRows } from '../../params/shared/SettingRow';
import { StatementLink } from '../../params/shared/StatementLink';
import { useCloudDevice } from '../../params/shared/useCloudDevice';
import { useEdits } from '../../params/shared/useEdits';
import { useLogButton } from '../../params/shared/useLogButton';
import type { Sending } from '../../params/shared/useSendSteps';
import { type ChargerParams, throughMaster, useCharger } from '../useCharger';
import { useQuestions } from '../useQuestions';

/**
 * Merges this path into the shared table of routes, so that `ScreenProps` knows the parameters of
 * the screen.
 */
declare module '../../../base/routes' {
  interface RouteParams {
    '/charging/advanceSetting': ChargerParams;
  }
}

/**
 * The key serves twice: to find an edit of this setting among the changes, and to find the card
 * that gets the warning below it.
 */
const BREAKER = 'cpmainbreakercurrentlimit';

/** The charger's settings, all of which its master keeps. */
export default function CharingAdvanceSetting({ route }: ScreenProps<'/charging/advanceSetting'>) {
  const { t } = useI18nFormat();
  const role = useAppSelector(({ app }) => app.appUserInfo.roleType);
  const charger = useCharger(route.params);
  const { sn, masterSn } = charger;
  const { minimumChargingPower, ratedChargingPower, chargerStatus } = charger.value ?? {};
  const master = useCloudDevice({ sn: masterSn });
  const page = useMemo(() => {
    // Spread last, these facts win over values of the same name from the master. Powers that are
    // not known yet count as 0.
    const facts = { acchargerdevicesn: sn, minimumChargingPower: minimumChargingPower ?? 0, ratedChargingPower: ratedChargingPower ?? 0 };
    // The page stays undefined until the master has been read; `view` then has nothing to show and
    // `canSend` is false.
    return master.value && cloudPage(chargerGroups, { ...master.value, values: { ...master.value.values, ...facts } });
  }, [master.value, sn, minimumChargingPower, ratedChargingPower]);
  const { view, change, reset, resets } = useEdits(masterSn, page);
  const { ask, dialog } = useQuestions();
  const [sending, setSending] = useState<Sending>();

  useLogButton({ sn });

  // A status that has not arrived yet does not make the page read-only; only a reported OFFLINE
  // does. A visitor and a slave device may look but not change.
  const isReadOnly = chargerStatus === 'OFFLINE' || role === 'VISITOR' || (!!view && isSlave(view.context));
  const warnsOfBreaker = !!view && judeCpmainbreakercurrentlimitTip(view.context);
  // A locked charger blocks the sending but leaves the fields open, as `isReadOnly` does not
  // include the lock.
  const canSend = !isReadOnly && !charger.isLocked && !!view?.canSend;
  const confirm = () => {
    if (!page || !view || !canSend) return;
    // The question is asked only if the breaker limit itself was changed. With the warning on
    // screen and only other settings edited, the list stays empty.
    const questions = warnsOfBreaker && view.context.changes?.[BREAKER] ? ['charging.cpmainbreakercurrentlimit.confirmTxt'] : [];
    ask(questions, () => setSending({ sn: masterSn, settingList: cloudSendList(page, view.context) }));
  };
  // Runs when the sheet closes, whatever came of the sending. The edits are dropped so that the
  // rows show what the master holds, not what was asked of it.
  const readBack = () => {
    setSending(undefined);
    reset();
    master.readBack();
  };

  // A visitor gets no button at all, while others who cannot send see it disabled.
  const footer = (
    <>
      <StatementLink asks={false} />
      {role !== 'VISITOR' && <Button title={t('base.affirm')} disabled={!canSend} onPress={confirm} />}
    </>
  );
  // The key of each card contains `resets`, so a reset mounts the cards anew and whatever a field
  // held itself goes with the old ones. The warning hangs on the first setting of a card: if the
  // breaker limit moved to a later place in its group, the text would no longer appear.
  return (
    <>
      <Page
        source={throughMaster(charger, master)}
        empty={<Empty text={t('ChargingStationHome.noChargingPile')} />}
        footer={footer}
        hasFields
      >
        {() =>
          view?.cards.map(({ group: { title }, settings }) => (
            <Fragment key={`${resets} ${settings[0]?.key}`}>
              <Card title={title && t(title)} hasRows>
                <SettingRows>
                  {settings.map((setting) => (
                    <SettingItem
                      key={setting.key}
                      setting={setting}
                      context={view.context}
                      disabled={isReadOnly}
                      message={view.messages[setting.key]}
                      onChange={change}
                    />
                  ))}
                </SettingRows>
              </Card>
              {warnsOfBreaker && settings[0]?.key === BREAKER && (
                <Text kind="hint" color="danger" style={styles.note}>
                  {t('charging.cpmainbreakercurrentlimit.tip')}
                </Text>
              )}
            </Fragment>
          ))
        }
      </Page>
      {dialog}
      <CloudSendSheet sending={sending} onClose={readBack} />
    </>
  );
}

const styles = StyleSheet.create({ note: { marginHorizontal: 20, marginTop: 8 } });
