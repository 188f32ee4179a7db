import type { InfoField } from './deviceInfo';
import { type DeviceInformation, getVersionCommon } from './versionText';

export type Upgrade = {
  /** "SMART_DEVICE_COLLECTOR" for the communication module; anything else is the inverter. */
  firmwareType: string;
  /** The kind of the file, such as "MIX" or "DSP". */
  fileType?: string | null;
  /** Files are named after the version that they carry. */
  fileName?: string;
  /** What was read before the upgrade, and its `version` text. */
  before: DeviceInformation;
};

export const isForModule = ({ firmwareType }: Upgrade) => firmwareType === 'SMART_DEVICE_COLLECTOR';

export const versionFields = (upgrade: Upgrade): [main: InfoField, inner: InfoField] =>
  isForModule(upgrade) ? ['ModuleFirmwareVersionMain', 'ModuleFirmwareVersionInner'] : ['firmwareVersion', 'internalFirmwareVersion'];

export const previousVersion = ({ before, firmwareType }: Upgrade) => String(before.version ?? getVersionCommon(before, firmwareType));

/** How long the device may take to install. */
export function budgetMinutes(upgrade: Upgrade) {
  if (isForModule(upgrade) || upgrade.fileType === 'MIX') return 10;
  return upgrade.fileType === 'DSP' ? 8 : 4;
}

/** The new version's text, when this read proves the upgrade. A device that is still starting reports a main version of 0. */
export function installedVersion(upgrade: Upgrade, read: DeviceInformation): string | undefined {
  const fields = versionFields(upgrade);
  const [main, inner] = fields.map((field) => read[field]);
  if (!Number(main) || inner === undefined || inner === null) return undefined;
  const version = getVersionCommon(read, upgrade.firmwareType);
  // The text leaves out the lower half of each word.
  const hasOtherWords = fields.some((field) => typeof upgrade.before[field] === 'number' && upgrade.before[field] !== Number(read[field]));
  return hasOtherWords || version !== previousVersion(upgrade) || upgrade.fileName?.startsWith(version) ? version : undefined;
}
