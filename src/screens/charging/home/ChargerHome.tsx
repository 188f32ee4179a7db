/*
 * Puts the charger's home together from the shared charger and one set of charge actions. Each
 * reply is turned into a display state, which goes with the charger and the actions to the control
 * that fits: the stand-alone one, charge now or the schedule. Notices, the strategy reminder and
 * the waiting overlay lie outside the page's content, so they don't depend on a reply being there.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { cloudTime } from '../../../base/cloudTime';
import { navigate } from '../../../base/navigationRef';
import { useI18nFormat } from '../../../i18n';
import { useHeaderButton } from '../../../navigation/useHeaderButton';
import { Busy } from '../../../ui/look/Busy';
import { Confirm } from '../../../ui/look/Confirm';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { INK, LightPage, useChargerTitle } from '../chrome';
import { ChargeMode, displayState, isStandAlone } from '../model';
import { useTabsCharger } from '../useCharger';
import { ChargerStatus } from './ChargerStatus';
import { ChargeNowControl, ChargeScheduleControl, ChargeTypeTabs } from './controls';
import { StandAloneChargeControl } from './StandAloneChargeControl';
import { StrategyReminder } from './StrategyReminder';
import { useChargeActions } from './useChargeActions';

export default function ChargerHome() {
  const { t } = useI18nFormat();
  const isClassic = useLook() === 'classic';
  const charger = useTabsCharger();
  const actions = useChargeActions(charger);
  const [lacksMaster, setLacksMaster] = useState(false);
  // The advanced settings need a master inverter. Without one, a notice opens instead of the page.
  // The header button and the reminder's agreement both come through here, so the check covers
  // both ways in.
  const openSettings = () => (charger.masterSn ? navigate('/charging/advanceSetting', charger.params) : setLacksMaster(true));

  useChargerTitle();
  useHeaderButton({
    icon: 'icon_pc_setting_18',
    newIcon: 'icon_pc_setting_18',
    color: INK,
    label: t('directConnection.params.advanced'),
    action: 'device_setting',
    noDisable: true,
    onPress: openSettings,
  });

  return (
    <LightPage isTab>
      <Page source={charger} showLastUpdateTime>
        {(reply) => {
          // Worked out once for each reply and passed on as one bundle, so that the controls share
          // the same status. A stand-alone charger gets no type tabs; otherwise a mode found in
          // ChargeMode picks charge now, and one that isn't there picks the schedule.
          const control = { charger, actions, status: displayState(reply) };
          // The key is the serial number: another charger remounts the content, so that a
          // half-typed entry or an open dialog of the previous one doesn't carry over.
          return (
            <View key={charger.sn} style={styles.page}>
              {!!charger.lostSince && (
                <Text color="danger" accessibilityLiveRegion="polite" style={isClassic && styles.lost}>
                  {`${t('overView.LastUpdated')} ${cloudTime(charger.lostSince)}`}
                </Text>
              )}
              <ChargerStatus reply={reply} />
              {isStandAlone(reply) ? (
                <StandAloneChargeControl {...control} />
              ) : (
                <>
                  <ChargeTypeTabs actions={actions} />
                  {ChargeMode[actions.mode] ? <ChargeNowControl {...control} /> : <ChargeScheduleControl {...control} />}
                </>
              )}
            </View>
          );
        }}
      </Page>
      <Confirm kind="notice" visible={lacksMaster} title={isClassic ? t('base.tip') : undefined} onCancel={() => setLacksMaster(false)}>
        {t('ChargingStationHome.noChargingPile')}
      </Confirm>
      {!charger.isLocked && <StrategyReminder sn={charger.sn} onAgreed={openSettings} />}
      <Busy visible={actions.isWaiting} text={t('charging.waiting')} />
    </LightPage>
  );
}

const styles = StyleSheet.create({ page: { padding: 16, gap: 16 }, lost: { textAlign: 'center' } });
