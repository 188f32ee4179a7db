import { type Database, openDatabase, type SqlValue } from '../../platform/sqlite';

export type UpgradeFileRecord = { path: string; currentVersion: string | null; binSize: string | null; binDesc: string | null };

type NewFile = {
  fileType: string;
  mainVersion: number;
  subVersion: number;
  /** The codes of the device types that it fits, joined by underscores. */
  deviceType: string;
  fileName: string;
  filePath: string;
  createTime: string;
};

let database: Promise<Database> | undefined;
let queue: Promise<unknown> = Promise.resolve();

/** One after the other: an insert must not overtake the making of its table. A statement that fails is logged, and has no rows. */
function query<Row>(sql: string, ...values: SqlValue[]): Promise<Row[]> {
  const rows = queue.then(async () => {
    try {
      database ??= openDatabase('file');
      return await (await database).query<Row>(sql, ...values);
    } catch (error) {
      console.log('Firmware files:', error);
      return [];
    }
  });
  queue = rows;
  return rows;
}

const NEWEST = (condition: string) => `
  SELECT file_path AS path, current_version AS currentVersion, bin_size AS binSize, bin_desc AS binDesc FROM files
  WHERE file_type = ? AND device_type LIKE ? AND ${condition} ORDER BY id DESC LIMIT 1`;

/** The firmware files that lie on the phone. */
export const FirmwareFileStore = {
  createTable: () =>
    query(`CREATE TABLE IF NOT EXISTS files (
      id INTEGER PRIMARY KEY AUTOINCREMENT, file_type VARCHAR, current_version VARCHAR, main_version INTEGER, sub_version INTEGER,
      device_type VARCHAR, file_name VARCHAR, file_path VARCHAR, create_time VARCHAR, bin_size VARCHAR, bin_desc VARCHAR)`),

  InsertFile: ({ fileType, mainVersion, subVersion, deviceType, fileName, filePath, createTime }: NewFile) =>
    query(
      'INSERT INTO files (file_type, main_version, sub_version, device_type, file_name, file_path, create_time) VALUES (?, ?, ?, ?, ?, ?, ?)',
      ...[fileType, mainVersion, subVersion, deviceType, fileName, filePath, createTime],
    ),

  async listFiles() {
    for (const row of await query('SELECT * FROM files')) console.log(JSON.stringify(row));
  },

  deleteFiles: () => query('DELETE FROM files'),

  /** The row added last among those with a higher main version; else among those with the same one and a higher sub version. */
  async getUpgradeFile(
    fileType: string,
    mainVersion: number,
    subVersion: number,
    deviceType: string,
  ): Promise<UpgradeFileRecord | undefined> {
    const device = [fileType, `%${deviceType}%`, mainVersion];
    const [byMain] = await query<UpgradeFileRecord>(NEWEST('main_version > ?'), ...device);
    if (byMain?.path) return byMain;
    const [bySub] = await query<UpgradeFileRecord>(NEWEST('main_version = ? AND sub_version > ?'), ...device, subVersion);
    return bySub;
  },
};
