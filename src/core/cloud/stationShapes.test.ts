import { deviceListShape } from './deviceShapes';
import { orgShape } from './organisationApi';
import { chartShape, figuresShape, liveShape, priceSourcesShape, stationListShape } from './stationShapes';

test.each([
  [
    'powers as text become numbers',
    liveShape,
    { pvPower: '-1.50', meterPower: '0.00', dgPower: '', loadPower: '--' },
    { pvPower: -1.5, meterPower: 0, dgPower: null, loadPower: null },
  ],
  [
    'an object is no figure',
    liveShape,
    { pvPower: {}, pvPowerUnit: [], soc: {}, stationDate: 5 },
    { pvPower: null, pvPowerUnit: null, soc: null, stationDate: null },
  ],
  [
    'fields without a shape pass',
    liveShape,
    { showSOC: true, stationTags: [{ tagId: '1' }] },
    { showSOC: true, stationTags: [{ tagId: '1' }] },
  ],
  ['totals stay as they are written', figuresShape, { today: '12.50', month: 3, year: {} }, { today: '12.50', month: 3, year: null }],
  [
    'a chart keeps its positions',
    chartShape,
    { xaxis: [null, 7], legend: 'PV', data: [[{ value: {} }, 3], 4] },
    { xaxis: [null, '7'], legend: null, data: [[{ value: null }, null], null] },
  ],
  ['a station that is none is left out', stationListShape, [null, { _id: 1 }], [{ _id: '1' }]],
  [
    'a device that was found is sent back with all that the cloud told of it',
    deviceListShape,
    [{ sn: 'I', isNew: true, communicationDeviceInfo: { sn: 'L', ratedPower: 0, uploadFlag: true } }],
    [{ sn: 'I', isNew: true, communicationDeviceInfo: { sn: 'L', ratedPower: 0, uploadFlag: true } }],
  ],
  [
    'so is an organisation that was edited',
    orgShape,
    { id: 7, name: 5, isOpen: true, logo: { id: 1 }, orgAccountList: [{ id: 1, isFirst: true, email: {} }] },
    { id: 7, name: '5', isOpen: true, logo: { id: 1 }, orgAccountList: [{ id: 1, isFirst: true, email: null }] },
  ],
  ['a body of another kind is no reply', stationListShape, { _id: '1' }, null],
  ['a source without a list', priceSourcesShape, { ENTSOE: 5 }, { ENTSOE: null }],
])('%s', (_name, shape, reply, expected) => {
  expect(shape(reply)).toEqual(expected);
});
