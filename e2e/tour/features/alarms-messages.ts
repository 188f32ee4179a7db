import { raiseAlarm } from '../../../simulator/alarms';
import type { Simulator } from '../../../simulator/simulator';
import { homeInverter as sn } from '../../../simulator/sites';
import type { Visits } from '../types';

const prepare = (simulator: Simulator) => void raiseAlarm(simulator, sn);
const ofDevice = { params: { sn, stationId: '1001' }, prepare, shows: 'Arc fault' };

export default {
  'distributor/warn': [
    { shows: 'Fan runs slowly' },
    { name: 'filter', steps: [{ tap: 'Filter' }], shows: 'Alarm type', browserOnly: 'the panel opens where the search row is measured' },
  ],
  '/distributor/station/warning': { params: { id: '1001' }, shows: 'Fan runs slowly' },
  '/device/warning': ofDevice,
  '/charging/warning': ofDevice,
  '/charging/warn': ofDevice,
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
