import { AppManifest, Config } from './config';
import { asList } from './lists';
import { isJSONString } from './numbers';
import { StorageUtils } from './storage';

const KEY = 'no_reminder_stations';

async function readStations(): Promise<unknown[]> {
  const text = await StorageUtils.get(KEY);
  return typeof text === 'string' && isJSONString(text) ? asList(JSON.parse(text)) : [];
}
const writeStations = (stations: unknown[]) => StorageUtils.add(KEY, JSON.stringify(stations));

/** Stops asking for device detection at this station. Nothing comes back when it could not be stored. */
export async function markNoReminder(stationId: string | number): Promise<true | undefined> {
  const stations = await readStations();
  if (stations.includes(stationId)) return true;
  try {
    await writeStations([...stations, stationId].slice(-5000));
    return true;
  } catch {
    // The store may be full: a long list makes room.
    if (new TextEncoder().encode(JSON.stringify(stations)).length > 200 * 1024) await writeStations(stations.slice(-2500));
  }
}

export const hasNoReminderFun = async (stationId: string | number) => (await readStations()).includes(stationId);

/** The tip about the forecast is for one version, until the user closes it. */
export async function showAIForecastingTip(): Promise<boolean> {
  const closed = await StorageUtils.get('AIForecastingShow');
  return closed === undefined && Number(AppManifest.updates.version) === 1 && Config.VERSION_NAME === '4.1.1';
}
