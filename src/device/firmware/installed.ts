import { type DeviceInformation, getVersionCommon, knowsVersion, versionFields } from './versionText';

export type Upgrade = {
  /** "SMART_DEVICE_COLLECTOR" for the communication module; anything else is the inverter. */
  firmwareType: string;
  /** The kind of the file, such as "MIX" or "DSP". */
  fileType?: string | null;
  /** Files are named after the version that they carry. */
  fileName?: string;
  /** What was read before the upgrade. */
  before: DeviceInformation;
};

export const isForModule = ({ firmwareType }: Upgrade) => firmwareType === 'SMART_DEVICE_COLLECTOR';

export const previousVersion = ({ before, firmwareType }: Upgrade) =>
  knowsVersion(before, firmwareType) ? getVersionCommon(before, firmwareType) : '--';

/** How long the device may take to install. */
export function budgetMinutes(upgrade: Upgrade) {
  if (isForModule(upgrade) || upgrade.fileType === 'MIX') return 10;
  return upgrade.fileType === 'DSP' ? 8 : 4;
}

/** The new version's text, when this read proves the upgrade. */
export function installedVersion({ firmwareType, fileName, before }: Upgrade, read: DeviceInformation): string | undefined {
  if (!knowsVersion(read, firmwareType)) return undefined;
  const version = getVersionCommon(read, firmwareType);
  // By the words: the text leaves out the lower half of each.
  const isOther = knowsVersion(before, firmwareType) && versionFields(firmwareType).some((field) => before[field] !== read[field]);
  return isOther || fileName?.startsWith(version) ? version : undefined;
}
