/*
 * Lists what the tour opens and expects on the alarm and message pages, keyed by route. A visit
 * gives the page's parameters, any taps that follow and a text to look for; a route with several
 * states holds a list, in which the later entries carry a name. Alarms that a page needs
 * beforehand are raised in the simulator by alarmOf, which ties the alarm code to the text
 * expected for it.
 */
import { raiseAlarm } from '../../../simulator/alarms';
import { homeInverter as sn } from '../../../simulator/sites';
import type { Visit, Visits } from '../types';

/**
 * The same serial goes into the page's parameters and into raiseAlarm, so the page opens on the
 * very device that has the alarm. For the charger, E004 is raised and 'Grid voltage too high' must
 * appear.
 */
const alarmOf = (device: string, stationId: string, code: string, shows: string): Visit => ({
  params: { sn: device, stationId },
  // The void drops whatever raiseAlarm returns, so prepare yields nothing.
  prepare: (simulator) => void raiseAlarm(simulator, device, code),
  shows,
});
/**
 * Two charger routes share this one visit, so a change here alters what both of them open and
 * expect.
 */
const ofCharger = alarmOf('A1A2407010510017', '1002', 'E004', 'Grid voltage too high');

/**
 * Editing the message list takes one more tap in the new look, where Manage sits behind Menu;
 * hence two visits, each bound to one look.
 */
export default {
  'distributor/warn': [
    { shows: 'Fan runs slowly' },
    { name: 'filter', steps: [{ tap: 'Filter' }], shows: 'Alarm type', browserOnly: 'the panel opens where the search row is measured' },
  ],
  '/distributor/station/warning': { params: { id: '1001' }, shows: 'Fan runs slowly' },
  '/device/warning': alarmOf(sn, '1001', 'E030', 'Arc fault'),
  '/charging/warning': ofCharger,
  '/charging/warn': ofCharger,
  'distributor/warn/detail': { account: 'owner', params: { id: 'alarm-1' }, shows: 'Clean the air inlet.' },
  '/alarm/shield': { account: 'owner', params: { sn }, shows: 'Arc fault' },
  'message/center': { shows: 'System messages' },
  'message/list': [
    { params: { messageType: 1 }, shows: 'Fan runs slowly' },
    { name: 'announcement', params: { messageType: 2, announcementId: 'notice-1' }, shows: 'Details' },
    { name: 'editing', params: { messageType: 1 }, looks: ['classic'], steps: [{ tap: 'Manage' }, { tap: 'Select all' }] },
    {
      name: 'editing by the menu',
      params: { messageType: 1 },
      looks: ['new'],
      steps: [{ tap: 'Menu' }, { tap: 'Manage' }, { tap: 'Select all' }],
    },
    { name: 'export', params: { messageType: 3 }, steps: [{ tap: 'Your export is ready' }], shows: 'View Now' },
  ],
  'message/setting': { shows: 'Alarm messages' },
  'message/setting/alarm': [{ shows: 'Alarm levels' }, { name: 'levels', steps: [{ tap: 'Alarm levels' }], shows: 'Information' }],
  'message/setting/notice': { shows: 'In the message centre' },
  '/message/system/info': { params: { title: 'Notice', content: 'Plain text' }, shows: 'Plain text' },
} satisfies Visits;
