import { isWexMor } from '../../../base/brandFeatures';
import type { BurnStatus } from '../../../core/cloud/firmwareApi';
import { useI18nFormat } from '../../../i18n';
import { FilterPanelLegacy } from '../../../ui/forms/classic/FilterPanelLegacy';
import type { FilterOption } from '../../../ui/forms/rules/filterValues';
import { burnStatuses } from './burnStatus';

export type FirmwareFilterValue = { search?: string; status?: BurnStatus[]; deviceTypes?: string[]; dateTime?: string[] };

const deviceTypes = [
  { value: 'STORAGE_INVERTER', label: 'device.storageInverter', isInWexMor: true },
  { value: 'GRID_INVERTER', label: 'device.gridInverter' },
  { value: 'SMART_DEVICE_COLLECTOR', label: 'device.collector', isInWexMor: true },
  { value: 'SMART_DEVICE_METER', label: 'device.smartMeter' },
];

type Props = { value?: FirmwareFilterValue; onChange: (value: FirmwareFilterValue) => void; hideFilter?: boolean };

export function FirmwareFilterView({ hideFilter = true, ...props }: Props) {
  const { t } = useI18nFormat();
  const statuses = Object.entries(burnStatuses).map(([value, { label }]) => ({ value, text: t(label) }));
  const types = deviceTypes.filter(({ isInWexMor }) => isInWexMor || !isWexMor).map(({ value, label }) => ({ value, text: t(label) }));
  const options: FilterOption[] = [
    { key: 'status', title: t('upgrade.status'), use: 'multi-wide-checkbox', options: statuses },
    { key: 'deviceTypes', title: t('device.deviceType'), use: 'multi-wide-checkbox', options: types },
    { key: 'dateTime', title: t('warn.dateTime'), use: 'range-date' },
  ];
  return <FilterPanelLegacy {...props} showClear hideFilter={hideFilter} options={options} placeholder={`${t('overView.siteName')}/SN`} />;
}
