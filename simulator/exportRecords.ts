import type { Call } from './cloud';

export type ExportRecord = {
  _id: string;
  reportName: string;
  exportObject: string;
  createDate: string;
  reportStatus: 'SUCCESS' | 'LOADING' | 'QUEUE' | 'FAIL';
  reportUrl: string;
};

/** The files that this user has ordered, the newest first. */
export const exportsOf = ({ simulator, user }: Call) => simulator.memory(`exports of ${user.account}`, (): ExportRecord[] => []);
