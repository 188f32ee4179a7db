import type { Call } from './cloud';

export type ExportRecord = {
  _id: string;
  reportName: string;
  exportObject: string;
  createDate: string;
  reportStatus: 'SUCCESS' | 'LOADING' | 'QUEUE' | 'FAIL';
  /** The text of the file. Without one a finished export has no address. */
  file?: string;
};

/** More than a page; the second has failed, and the third has lost its file. */
const earlierExports = (station = '') =>
  Array.from(
    { length: 12 },
    (_, index): ExportRecord => ({
      _id: `earlier-${index + 1}`,
      reportName: `Daily yield 2026-05-${27 - index}`,
      exportObject: station,
      createDate: `2026-05-${28 - index} 09:15:00`,
      reportStatus: index === 1 ? 'FAIL' : 'SUCCESS',
      file: index === 2 ? undefined : `Day,Yield (kWh)\n2026-05-${27 - index},${30 + index}`,
    }),
  );

/** The files that this user has ordered, the newest first. */
export function exportsOf({ simulator, user }: Pick<Call, 'simulator' | 'user'>) {
  const all = simulator.memory('exports', () => new Map<object, ExportRecord[]>());
  const own = all.get(user) ?? (user.userType === 'OWNER' ? [] : earlierExports(simulator.sitesOf(user)[0]?.name));
  all.set(user, own);
  return own;
}
