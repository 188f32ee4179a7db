import { signed, text, time, unsigned } from './row';

/** Data logger: identity, status, meter, network. */
export const loggerRegisters = [
  text(60000, 8, 'DeviceSN'),
  unsigned(60008, 1, 1), // model information
  unsigned(60009, 1, 1, 'protocolVersion'),
  unsigned(60010, 1, 1, 'ModuleFirmwareVersionMain'),
  unsigned(60011, 1, 1, 'ModuleFirmwareVersionInner'),
  unsigned(60012, 1, 1, 'CommunicationModule'),
  text(60013, 10, 'CaptureRodsIPHigher'),
  text(60023, 10, 'IMEIOrWIFIMac'),
  text(60033, 10), // module firmware version
  text(60043, 3, 'DeviceCheckCode'),
  text(60046, 8), // meter SN
  text(60054, 6), // CT 1 to 3 SNs
  text(60060, 6), // CT 1 to 3 SNs
  text(60066, 6), // CT 1 to 3 SNs
  unsigned(60072, 3, 1, 'BleMac'),
  unsigned(60073, 1, 1), // reserved
  unsigned(60074, 1, 1), // reserved
  text(60075, 10, 'Communication_ODM_SN'),
  unsigned(60076, 1, 1), // reserved
  unsigned(60077, 1, 1), // reserved
  unsigned(60078, 1, 1), // reserved
  unsigned(60079, 1, 1), // reserved
  unsigned(60080, 1, 1), // reserved
  unsigned(60081, 1, 1), // reserved
  time(60100, 'YearMonth'),
  time(60101, 'DayHour'),
  time(60102, 'MinuteSecond'),
  signed(60103, 1, 1, 'RSSI'),
  unsigned(60104, 1, 1, 'OnlineCount'),
  unsigned(60105, 1, 1, 'AgingMark'),
  unsigned(60106, 1, 1, 'OnlineCount_RS485_1'),
  unsigned(60107, 1, 1, 'OnlineCount_RS485_2'),
  unsigned(60108, 1, 1, 'OnlineCount_RS485_3'),
  unsigned(60109, 1, 1, 'OnlineCount_RS485_4'),
  unsigned(60110, 1, 1, 'Rsved_60110'),
  unsigned(60119, 1, 1, 'NetWorkState'),
  unsigned(60120, 2, 1, 'FaultFlag1'),
  unsigned(60122, 2, 1, 'FaultFlag2'),
  unsigned(60124, 2, 1, 'AlarmFlag1'),
  unsigned(60126, 2, 1, 'AlarmFlag2'),
  unsigned(60128, 1, 1, 'RunStatus'),
  unsigned(60200, 2, 10, 'Vac1'),
  unsigned(60202, 2, 10, 'Vac2'),
  unsigned(60204, 2, 10, 'Vac3'),
  unsigned(60206, 2, 10, 'Vab'),
  unsigned(60208, 2, 10, 'Vbc'),
  unsigned(60210, 2, 10, 'Vca'),
  unsigned(60212, 2, 10, 'Iac1'),
  unsigned(60214, 2, 10, 'Iac2'),
  unsigned(60216, 2, 10, 'Iac3'),
  signed(60218, 1, 1000, 'PF', 2),
  signed(60219, 2, 1000, 'ApparentPower', 2),
  signed(60221, 2, 1000, 'TotalActivePower', 2),
  signed(60223, 2, 1000, 'TotalReactivePower', 2),
  signed(60225, 2, 1000, 'ActivePowerA', 2),
  signed(60227, 2, 1000, 'ActivePowerB', 2),
  signed(60229, 2, 1000, 'ActivePowerC', 2),
  signed(60231, 2, 1), // total load power, W
  unsigned(60233, 2, 1), // total forward and reverse active energy
  unsigned(60235, 2, 100, 'TotalPositiveReactiveElectric'),
  unsigned(60237, 2, 1), // total forward and reverse active energy
  unsigned(60239, 2, 100, 'TotalReverseReactiveElectric'),
  unsigned(60241, 2, 100, 'TotalActiveEnergy'),
  unsigned(60243, 2, 100, 'TotalReactiveEnergy'),
  unsigned(60245, 2, 1), // forward and reverse active energy of phases A to C
  unsigned(60247, 2, 1), // forward and reverse active energy of phases A to C
  unsigned(60249, 2, 1), // forward and reverse active energy of phases A to C
  unsigned(60251, 2, 1), // forward and reverse active energy of phases A to C
  unsigned(60253, 2, 1), // forward and reverse active energy of phases A to C
  unsigned(60255, 2, 1), // forward and reverse active energy of phases A to C
  signed(60269, 2, 1), // reactive power of phases A to C
  signed(60271, 2, 1), // reactive power of phases A to C
  signed(60273, 2, 1), // reactive power of phases A to C
  signed(60275, 2, 1), // apparent power of phases A to C
  signed(60277, 2, 1), // apparent power of phases A to C
  signed(60279, 2, 1), // apparent power of phases A to C
  signed(60281, 1, 1000, undefined, 2), // power factor of phases A to C
  signed(60282, 1, 1000, undefined, 2), // power factor of phases A to C
  signed(60283, 1, 1000, undefined, 2), // power factor of phases A to C
  unsigned(60284, 1, 100), // frequency of phases A to C
  unsigned(60285, 1, 100), // frequency of phases A to C
  unsigned(60286, 1, 100), // frequency of phases A to C
  unsigned(60287, 1, 1), // reserved
  unsigned(60288, 1, 1), // reserved
  unsigned(60289, 1, 1), // reserved
  unsigned(60290, 1, 1), // reserved
  unsigned(60291, 1, 1), // reserved
  unsigned(60292, 1, 1), // reserved
  unsigned(60293, 1, 1), // reserved
  unsigned(60294, 1, 1), // reserved
  unsigned(60295, 1, 1), // reserved
  time(62000), // logger clock
  time(62001), // logger clock
  time(62002), // logger clock
  unsigned(62003, 1, 5), // upload interval of logger data, s
  unsigned(62004, 1, 5), // upload interval of machine data, s
  unsigned(62005, 1, 1), // breakpoint resume
  unsigned(62006, 1, 1, 'inverterCount'),
  unsigned(62007, 1, 1, 'c_antiRefluxState'),
  unsigned(62008, 1, 10, undefined, 1), // export limit, %
  signed(62009, 2, 1, 'c_upPowerPct'),
  unsigned(62011, 2, 100, 'TotalSoldElectricity'),
  unsigned(62012, 1, 1, 'c_ctRate'),
  unsigned(62013, 1, 1, 'PowerGridFrequency'),
  unsigned(62014, 1, 1, 'PowerGridType'),
  unsigned(62015, 2, 100, 'TotalBuyElectricity'),
  unsigned(62017, 2, 100), // reverse reactive energy
  unsigned(62019, 2, 100), // total active energy
  unsigned(62021, 2, 100), // total reactive energy
  unsigned(62023, 2, 100), // active and reactive energies of phases A to C
  unsigned(62025, 2, 100), // active and reactive energies of phases A to C
  unsigned(62027, 2, 100), // active and reactive energies of phases A to C
  unsigned(62029, 2, 100), // active and reactive energies of phases A to C
  unsigned(62031, 2, 100), // active and reactive energies of phases A to C
  unsigned(62033, 2, 100), // active and reactive energies of phases A to C
  unsigned(62035, 2, 100), // active and reactive energies of phases A to C
  unsigned(62037, 2, 100), // active and reactive energies of phases A to C
  unsigned(62039, 2, 100), // active and reactive energies of phases A to C
  unsigned(62041, 2, 100), // active and reactive energies of phases A to C
  unsigned(62043, 2, 100), // active and reactive energies of phases A to C
  unsigned(62045, 2, 100), // active and reactive energies of phases A to C
  text(62260, 4, 'CaptureRodsPassword1'),
  text(62264, 4, 'CaptureRodsPassword2'),
  text(62268, 4, 'CaptureRodsPassword3'),
  text(62272, 20, 'CaptureRodsWifiName'),
  text(62292, 20, 'CaptureRodsWifiPassword'),
  unsigned(62312, 1, 1, 'CaptureRodsDHCP'),
  unsigned(62313, 2, 1, 'CaptureRodsIP'),
  unsigned(62315, 2, 1, 'CaptureRodsGateway'),
  unsigned(62317, 2, 1, 'CaptureRodsSubnetMask'),
  unsigned(62319, 2, 1, 'CaptureRodsDNS'),
  unsigned(62321, 1, 1, 'CaptureRodsEncryption'),
  unsigned(62322, 1, 1, 'CaptureRodsStartNetwork'),
  unsigned(62323, 1, 1, 'CaptureRodsDuoComWorkMode'),
  unsigned(62324, 1, 1, 'CaptureRodsTCP'),
  unsigned(62325, 1, 1, 'CaptureRodsCommunicationModuleReset'),
  unsigned(62326, 1, 1, 'CaptureRodsStartScan'),
  unsigned(62402, 1, 1, 'ownerPasswordAttempts'),
  unsigned(62403, 1, 1, 'distributorPasswordAttempts'),
  text(62406, 20, 'APNName'),
  unsigned(62428, 1, 1, 'BluetoothSwitch'),
  unsigned(62431, 1, 1, 'HotSpotSwitch'),
  text(62500, 50, 'CaptureRodsWiFiList1'),
  text(62550, 50, 'CaptureRodsWiFiList2'),
  text(62600, 50, 'CaptureRodsWiFiList3'),
  text(62650, 50, 'CaptureRodsWiFiList4'),
  text(62700, 50, 'CaptureRodsWiFiList5'),
  text(62750, 50, 'CaptureRodsWiFiList6'),
  text(62800, 50, 'CaptureRodsWiFiList7'),
  text(62850, 50, 'CaptureRodsWiFiList8'),
  text(62900, 50, 'CaptureRodsWiFiList9'),
  text(62950, 50, 'CaptureRodsWiFiList10'),
];
