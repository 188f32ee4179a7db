import { home, type Site, serial } from '../sites';

const hybrid = serial('1', '0', '301', '43', '7');

/** An installer's workshop: devices of several generations to connect to on site. Each one misbehaves as it is told to. */
export const workshop: Site = {
  ...home,
  id: '1005',
  name: 'Workshop',
  address: 'Hafenstraße 9, Hamburg',
  devices: [
    { sn: hybrid, kind: 'STORAGE_INVERTER', name: 'Hybrid with two batteries', model: 'CVH-50K-C2', watts: 50_000 },
    { sn: serial('L', '1', '302', '00', 'A'), kind: 'CAPTURE_RODS', name: 'Data logger', model: 'J7PC', watts: 0, parent: hybrid },
    { sn: serial('1', '0', '303', '41', '1'), kind: 'STORAGE_INVERTER', name: 'Hybrid', model: 'CVH-30K-T2', watts: 30_000 },
    {
      // Its module keeps no passwords yet.
      ...{ sn: serial('1', '0', '304', '31', '5'), kind: 'STORAGE_INVERTER', name: 'Old hybrid', model: 'CVH-6K-S', watts: 6_000 },
      settings: { ModuleFirmwareVersionMain: 22, firmwareVersion: 0x03020006, internalFirmwareVersion: 0x05000000 },
    },
    {
      ...{ sn: serial('0', '0', '305', '12', '4'), kind: 'GRID_INVERTER', name: 'Grid inverter', model: 'CVT-10K', watts: 10_000 },
      settings: { antiRefluxState: 0 },
    },
    {
      // The Wexmor edition has numbers of its own; the other editions do not see this one.
      ...{ sn: serial('1', '0', '307', '44', '7'), kind: 'STORAGE_INVERTER', name: 'Hybrid of a brand', model: 'PWF-50K', watts: 50_000 },
      settings: { ODM_SN: 'PW050KA2573A001', Communication_ODM_SN: 'PW0LANA2573A001' },
    },
    { sn: serial('M', '0', '306', '31', '0'), kind: 'SMART_DEVICE_METER', name: 'Energy module', model: 'TBQ-MA(3P)', watts: 0 },
    {
      // The developers' entry through the cloud leads to this one. Its module has a SIM card.
      ...{ sn: serial('1', '0', '012', '41', '3'), kind: 'STORAGE_INVERTER', name: 'Test device', model: 'CVH-40K-T2', watts: 40_000 },
      settings: { CommunicationModule: 3 },
    },
  ],
};
