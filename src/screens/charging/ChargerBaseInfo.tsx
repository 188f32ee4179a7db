/*
 * Shows the fixed facts of a charger, such as name, serial number, model and rated powers, as one
 * card of labelled rows. The record comes from the charger that the surrounding tabs share, so the
 * page starts no request of its own. Page hands the record to the child function, which walks
 * through the table of rows in order.
 */
import { numberFormatter } from '../../base/numbers';
import type { ChargerState } from '../../core/cloud/deviceRecords';
import { useI18nFormat } from '../../i18n';
import { Card } from '../../ui/look/Card';
import { Fact } from '../../ui/look/Fact';
import { Page } from '../../ui/look/Page';
import { useToast } from '../../ui/look/useToast';
import { CopyIcon } from '../../ui/shared/icons/CopyIcon';
import { useChargerTitle } from './chrome';
import { useTabsCharger } from './useCharger';

/**
 * The order here is the order on the page. A row without a title is labelled with the untranslated
 * "SN".
 */
const ROWS: { title?: string; field: keyof ChargerState; isPower?: true; canCopy?: true }[] = [
  { title: 'charging.name', field: 'chargerName', canCopy: true },
  { field: 'chargerSN', canCopy: true },
  { title: 'inverter.baseInfo.deviceMode', field: 'chargerType' },
  { title: 'device.baseInfo.manuFacture', field: 'manuFacture' },
  { title: 'device.baseInfo.safeVersion', field: 'firmwareVersion' },
  { title: 'charging.minimumChargingPower', field: 'minimumChargingPower', isPower: true },
  { title: 'charging.ratedChargingPower', field: 'ratedChargingPower', isPower: true },
  { title: 'charging.gunType', field: 'chargingGunType' },
];

export default function ChargerBaseInfo() {
  const { t } = useI18nFormat();
  const toast = useToast();
  useChargerTitle();
  return (
    <Page source={useTabsCharger()}>
      {(record) => (
        <Card contentStyle={{ gap: 12 }}>
          {ROWS.map(({ title, field, isPower, canCopy }) => {
            // A missing plain field becomes an empty string, which also hides its copy button,
            // since there would be nothing to copy. A power keeps its unit even without a figure.
            const value = isPower ? `${numberFormatter({ value: record[field] })} kW` : String(record[field] ?? '');
            return (
              <Fact key={field} label={title ? t(title) : 'SN'} value={value} lines={2}>
                {canCopy && !!value && <CopyIcon value={value} onCopied={() => toast(t('base.copySuccess'))} />}
              </Fact>
            );
          })}
        </Card>
      )}
    </Page>
  );
}
