/*
 * Checks which stations fetchDeviceFacts asks, in which order, and what it says about sharing. The
 * cloud is mocked: station N lists one device, SNN, so a serial number decides where the search
 * ends.
 */
import { StationApi } from '../../../core/cloud/stationApi';
import { fetchDeviceFacts } from './deviceFacts';

jest.mock('../../../core/cloud/stationApi', () => ({
  StationApi: { getStationDeviceList: jest.fn(async ({ stationId }) => [{ deviceData: { sn: `SN${stationId}`, ratedPower: 10 } }]) },
  OwnerStationApi: {
    getStationList: async () => [{ _id: '1' }, { _id: '2', isShared: true }, { _id: '3' }],
    // Station 3 has no detail, so it counts as shared when it is named directly.
    getOwnerStationDetail: async ({ stationId }: { stationId: string }) => (stationId === '3' ? null : { isShared: stationId === '2' }),
  },
}));

// The third column lists the stations asked, in order. With 3 selected, SN2 is reached after 3 and
// 1, and the search stops there.
test.each([
  ['an owner names the station', { sn: 'SN1', stationId: '1', isOwner: true }, '1', false, true],
  ['whose it is stays unknown', { sn: 'SN3', stationId: '3', isOwner: true }, '3', true, true],
  ['an installer names the station', { sn: 'SN2', stationId: '2', isOwner: false }, '2', false, true],
  ['the selected station comes first', { sn: 'SN2', selectedId: '3', isOwner: true }, '3 1 2', true, true],
  ['no station has it', { sn: 'SN9', isOwner: true }, '1 2 3', true, false],
  ["an installer's stations are not searched", { sn: 'SN1', isOwner: false }, '', false, false],
])('%s', async (_, question, searched, isShare, isFound) => {
  // The mock is shared by all rows, so calls of earlier ones are cleared first.
  const trees = jest.mocked(StationApi.getStationDeviceList).mockClear();
  const facts = await fetchDeviceFacts(question);
  expect([facts.isShare, facts.record?.ratedPower]).toEqual([isShare, isFound ? 10 : undefined]);
  expect(trees.mock.calls.map(([{ stationId }]) => stationId).join(' ')).toBe(searched);
});
