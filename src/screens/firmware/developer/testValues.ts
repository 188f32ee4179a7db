import { buildSettings } from '../../../base/config';

/** An ordinary build has none. */
export const testValues = buildSettings.developer ?? { sn: '', loggerSn: '', announcementId: '', files: [] };
