import { signed, text, time, unsigned } from './row';

/** Clock, communication and network; functions; basic settings and export limit. */
export const functionsRegisters = [
  time(20000, 'deviceRTCYYMM'),
  time(20001, 'deviceRTCDDHH'),
  time(20002, ':deviceRTCmmss'),
  unsigned(20003, 1, 0.2), // data upload interval, s
  unsigned(20004, 1, 1, 'breakPoint'),
  unsigned(20007, 2, 10), // total generation setting, kWh
  unsigned(20009, 2, 1), // total generation time setting, h
  unsigned(20011, 1, 1, 'inverterLanguage'),
  unsigned(20012, 1, 1, 'modbusAddress'),
  unsigned(20014, 1, 1, 'baudRate'),
  text(20046, 30), // second domain name and port
  unsigned(20084, 1, 1, 'EMSFallbackMode'),
  unsigned(20085, 1, 1, 'commsWatchDog'),
  text(20088, 4, 'ownerPassword'),
  text(20092, 4, 'distributorPassword'),
  text(20100, 20, 'wifiName'),
  text(20120, 20, 'wifiPassword'),
  unsigned(20140, 1, 1, 'DHCP'),
  unsigned(20141, 2, 1, 'IP'),
  unsigned(20143, 2, 1, 'Gateway'),
  unsigned(20145, 2, 1, 'subnetMask'),
  unsigned(20147, 2, 1, 'DNS'),
  unsigned(20149, 2, 1, 'Encryption'),
  unsigned(20150, 1, 1, 'startNetwork'),
  unsigned(20154, 1, 100, 'commsWatchDogDelay'),
  unsigned(20157, 1, 1, 'APN'),
  unsigned(20158, 1, 1, 'U7PKCaptureRodsStartScan'),
  unsigned(20173, 1, 1, 'InverterDHCP'),
  unsigned(20174, 2, 1, 'InverterIP'),
  unsigned(20176, 2, 1, 'InverterGateway'),
  unsigned(20178, 2, 1, 'InverterSubnetMask'),
  unsigned(20180, 2, 1, 'InverterDNS'),
  unsigned(21001, 1, 1, 'SOC_RESET'),
  unsigned(21006, 1, 1), // charger model, protocol, address and baud rate
  unsigned(21007, 1, 1), // charger model, protocol, address and baud rate
  unsigned(21008, 1, 1), // charger model, protocol, address and baud rate
  unsigned(21009, 1, 1), // charger model, protocol, address and baud rate
  unsigned(21028, 1, 1, 'EmergencyStop'),
  unsigned(21029, 1, 1, 'DIPortSetting'),
  unsigned(21034, 1, 1, 'Do1Value'),
  unsigned(21035, 1, 1, 'Do2Value'),
  unsigned(21036, 1, 1, 'Do3Value'),
  unsigned(21037, 1, 1, 'LoadControlMode'),
  unsigned(21038, 1, 1, 'ManualModeRelayStatus'),
  unsigned(21039, 1, 1, 'IntelligenceMotionSwitch'),
  unsigned(21042, 1, 1, 'OnceRunTimeMinMode3'),
  unsigned(21043, 1, 1, 'OnedayRunCountMaxMode3'),
  unsigned(21044, 1, 1, 'OnedayRunTimeMaxMode3'),
  unsigned(21045, 1, 1, 'ControlTypeMode3'),
  unsigned(21046, 2, 1, 'ExportPowerThresholdMode3'),
  unsigned(21048, 2, 1, 'ImportPowerThresholdMode3'),
  unsigned(21050, 1, 100, 'StartSocMode3'),
  unsigned(21051, 1, 100, 'RecoverySocMode3'),
  unsigned(21071, 1, 1, 'TimeGroupEnableSwitch'),
  unsigned(21072, 1, 1, 'TimeGroupStartTime1'),
  unsigned(21073, 1, 1, 'TimeGroupEndTime1'),
  unsigned(21074, 1, 1, 'TimeGroupRunMode1'),
  unsigned(21075, 1, 1, 'TimeGroupDaySelect1'),
  unsigned(21076, 1, 1, 'TimeGroupStartTime2'),
  unsigned(21077, 1, 1, 'TimeGroupEndTime2'),
  unsigned(21078, 1, 1, 'TimeGroupRunMode2'),
  unsigned(21079, 1, 1, 'TimeGroupDaySelect2'),
  unsigned(21080, 1, 1, 'TimeGroupStartTime3'),
  unsigned(21081, 1, 1, 'TimeGroupEndTime3'),
  unsigned(21082, 1, 1, 'TimeGroupRunMode3'),
  unsigned(21083, 1, 1, 'TimeGroupDaySelect3'),
  unsigned(21200, 2, 1000, 'DieselNameplatePower', 1),
  unsigned(21202, 1, 1, 'DieselInverterDryContactControlMethod'),
  unsigned(21203, 1, 1, 'DieselSelectionOfAccessMethod'),
  unsigned(21204, 1, 10, 'DieselMaxGeneratorPowerLimit'),
  unsigned(21205, 1, 10, 'DieselMinGeneratorPowerLimit'),
  unsigned(21206, 1, 1, 'DieselControlModel'),
  unsigned(21207, 1, 10, 'DieselStartSOC'),
  unsigned(21208, 1, 10, 'DieselStopSOC'),
  unsigned(21209, 1, 1, 'DieselStartDelay'),
  unsigned(21210, 1, 1, 'DieselStopDelay'),
  unsigned(21211, 1, 1, 'DieselEngineOutputMode'),
  unsigned(21212, 1, 100, 'DieselBatteryChargingPower'),
  unsigned(21213, 1, 1, 'DieselStart'),
  unsigned(21230, 1, 1, 'DieselTimePeriodEnable'),
  time(21231, 'DieselStartTime'),
  time(21232, 'DieselEndTime'),
  unsigned(21300, 1, 1, 'AFCIFunc'),
  unsigned(21301, 1, 1, 'AFCIClear'),
  unsigned(21302, 1, 1, 'AFCISelfTest'),
  unsigned(21400, 1, 1, 'Switch_14a'),
  unsigned(21410, 1, 1, 'RCRMode'),
  unsigned(21411, 1, 10, 'RCRPercentDefault', 0),
  unsigned(21412, 1, 10, 'RCRPercentK1', 0),
  unsigned(21413, 1, 10, 'RCRPercentK2', 0),
  unsigned(21414, 1, 10, 'RCRPercentK3', 0),
  unsigned(21415, 1, 10, 'RCRPercentK4', 0),
  unsigned(21500, 1, 1), // environment monitor
  unsigned(21501, 1, 1), // IV scan
  unsigned(21502, 1, 1), // number of MPPT inputs
  unsigned(21503, 32, 1), // MPPT string information
  unsigned(21535, 1, 1), // IV-scan state
  unsigned(21536, 2, 1), // IV-scan training MPPT mask
  unsigned(21538, 1, 1), // training interval, s
  unsigned(21539, 2, 1), // single IV-scan MPPT mask
  unsigned(21541, 3, 1), // start of a single IV scan
  unsigned(21544, 1, 1), // environment monitor: sampling interval, sample count, connection
  unsigned(21545, 1, 1), // environment monitor: sampling interval, sample count, connection
  unsigned(21546, 1, 1), // environment monitor: sampling interval, sample count, connection
  unsigned(21547, 3, 1), // one environment-data collection
  unsigned(21550, 3, 1), // one MPPT working-data collection
  unsigned(25000, 1, 1, 'safetySetting'),
  unsigned(25001, 1, 1), // inverter start voltage
  unsigned(25002, 1, 1, 'reconnectTime'),
  unsigned(25003, 1, 1), // insulation-resistance limit, kΩ
  unsigned(25004, 1, 1), // factory reset
  unsigned(25005, 1, 1, 'joinNetType'),
  unsigned(25006, 2, 1, 'customSwitch'),
  unsigned(25008, 1, 1, 'power'),
  unsigned(25009, 1, 1, 'restart'),
  unsigned(25010, 1, 1, 'ctRate'),
  unsigned(25011, 1, 100, 'maxACPower'),
  unsigned(25012, 1, 1), // inverter on or off
  unsigned(25013, 1, 1), // emergency-stop function switch
  unsigned(25014, 1, 1, 'MPPTConnection'),
  unsigned(25015, 1, 1, 'MaxOutputPower'),
  unsigned(25016, 1, 1, 'controlModel'),
  unsigned(25018, 1, 1, 'DieselGeneratorConnection'),
  unsigned(25020, 1, 1, 'MPPTScanning'),
  unsigned(25023, 1, 1, 'GridPhaseSequence'),
  unsigned(25024, 1, 10, 'outputDelayTime'),
  unsigned(25034, 1, 1, 'genPortFuncConfig'),
  unsigned(25035, 1, 1, 'smartLoad'),
  unsigned(25100, 1, 1, 'antiRefluxState'),
  signed(25101, 2, 1000, 'upPowerPct2', 1),
  signed(25103, 1, 10, 'upPowerPct', 1),
  signed(25120, 1, 1000), // power-factor setting
  unsigned(25121, 1, 1, 'noPowerControlModel', 0),
  unsigned(25123, 1, 1, 'antiRefluxMode', 0),
  unsigned(25124, 1, 1, 'antiRefluxSelect', 0),
  unsigned(25125, 1, 1, 'thirdPowerMonitorSelect', 0),
  unsigned(25500, 1, 1), // on or off
  unsigned(25501, 1, 1), // inverter restart
];
