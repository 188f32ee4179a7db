/*
 * Shows a station's record read only, with an action in the header that opens the edit screen. The
 * station's id and a first name come from the open tabs, and the record is then loaded by that id.
 * Once loaded, its name replaces the first one in the header and is written back to the tabs.
 */
import { useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { StationApi } from '../../../core/cloud/stationApi';
import { useI18nFormat } from '../../../i18n';
import { useTabsStation } from '../../../navigation/tabsStation';
import { useHeaderAction } from '../../../navigation/useHeaderAction';
import { FormLegacy } from '../../../ui/forms/classic/FormLegacy';
import { ItemRow } from '../../../ui/forms/classic/ItemRow';
import { Loaded } from '../../../ui/look/Loaded';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Text } from '../../../ui/look/Text';
import { StationPicture } from '../pictures';
import { useStationDetail } from './useStationDetail';

/** An installer's view of the record of the station whose tabs are open. */
export default function DistributorStationDetail({ navigation }: ScreenProps<'/distributor/station/detail'>) {
  const { t } = useI18nFormat();
  const { id: stationId, name: knownName, setName } = useTabsStation();
  const { detail, rows } = useStationDetail(stationId, StationApi.getDisStationDetail, 'station.info.location');

  // Gives the header a title while the record is still loading. An empty name in the record is
  // kept, since only null or undefined falls back.
  const name = detail.value?.name ?? knownName;
  // After setName the known name equals this one, so the dependencies settle and the effect does
  // not loop.
  useLayoutEffect(() => {
    navigation.setOptions({ headerTitle: name });
    setName(name);
  }, [navigation, name, setName]);
  const edit = () => navigation.navigate('/station/edit', { stationId, type: 'edit' });
  // Without a station id the first argument is false instead of an action name.
  useHeaderAction(!!stationId && 'edit', edit, { action: 'station_info_edit', noDisable: true });

  // FormLegacy gets each row with isShown added, as the rows themselves carry no such flag. The
  // picture is passed separately as the last row.
  return (
    <PageFrame>
      <Loaded source={detail}>
        {({ imgUrl, remark }) => (
          <FormLegacy
            mode="view"
            showAllLines
            hasPullRefresh={false}
            options={rows.map((row) => ({ ...row, isShown: true }))}
            after={
              <ItemRow isLast kind="image" title={t('overView.sitePicture')} end={<StationPicture uri={imgUrl} style={styles.picture} />} />
            }
            afterCard={
              <>
                <Text kind="title" style={styles.heading}>
                  {t('device.notes')}
                </Text>
                <Text kind="label" style={styles.remark}>
                  {remark || '--'}
                </Text>
              </>
            }
          />
        )}
      </Loaded>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  picture: { width: 76, height: 76, borderRadius: 8 },
  heading: { marginTop: 16 },
  remark: { marginTop: 8, marginBottom: 16 },
});
