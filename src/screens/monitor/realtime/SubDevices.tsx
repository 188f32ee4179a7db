import type { Loadable } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { Empty } from '../../../ui/look/Empty';
import { Loaded } from '../../../ui/look/Loaded';
import { Row } from '../../../ui/look/Row';
import { InfoCardView } from '../shared/InfoCards';

type Props = { source: Loadable<{ sn?: string | null; deviceName?: string | null }[]>; stationId?: string };

/** The devices that report through a meter or a collector. */
export function SubDevices({ source }: Props) {
  const { t } = useI18nFormat();
  return (
    <InfoCardView card={{ key: 'subDevices', title: t('inverter.subDevice'), rows: [] }}>
      <Loaded source={source} empty={<Empty text={t('device.nofindChild')} />}>
        {(devices) => devices.map(({ sn, deviceName }) => <Row key={sn} title={deviceName ?? ''} value={sn} />)}
      </Loaded>
    </InfoCardView>
  );
}
