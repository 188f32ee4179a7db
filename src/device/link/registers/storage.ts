import { signed, text, unsigned } from './row';

/** Backup output, energy counters, load, batteries. */
export const storageRegisters = [
  unsigned(30200, 1, 10, 'Backup_A_V'),
  unsigned(30201, 1, 10, 'Backup_A_I'),
  unsigned(30202, 1, 100, 'Backup_A_F'),
  unsigned(30203, 1, 1, 'Backup_A_Mode'),
  signed(30204, 2, 1000, 'Backup_A_P', 2),
  unsigned(30206, 2, 1000, 'Backup_A_S', 2),
  signed(30208, 2, 1000, 'Backup_A_Q', 2),
  unsigned(30210, 1, 10, 'Backup_B_V'),
  unsigned(30211, 1, 10, 'Backup_B_I'),
  unsigned(30212, 1, 100, 'Backup_B_F'),
  unsigned(30213, 1, 1, 'Backup_B_Mode'),
  signed(30214, 2, 1000, 'Backup_B_P', 2),
  unsigned(30216, 2, 1000, 'Backup_B_S', 2),
  signed(30218, 2, 1000, 'Backup_B_Q', 2),
  unsigned(30220, 1, 10, 'Backup_C_V'),
  unsigned(30221, 1, 10, 'Backup_C_I'),
  unsigned(30222, 1, 100, 'Backup_C_F'),
  unsigned(30223, 1, 1, 'Backup_C_Mode'),
  signed(30224, 2, 1000, 'Backup_C_P', 2),
  unsigned(30226, 2, 1000, 'Backup_C_S', 2),
  signed(30228, 2, 1000, 'Backup_C_Q', 2),
  signed(30230, 2, 1000, 'Total_Backup_P', 2),
  unsigned(30232, 2, 1000, 'Total_Backup_S', 2),
  signed(30234, 2, 1000, 'Total_Backup_Q', 2),
  signed(30236, 2, 1000, 'Invt_A_P', 2),
  unsigned(30238, 2, 1000, 'Invt_A_S', 2),
  signed(30240, 2, 1000, 'Invt_A_Q', 2),
  signed(30242, 2, 1000, 'Invt_B_P', 2),
  unsigned(30244, 2, 1000, 'Invt_B_S', 2),
  signed(30246, 2, 1000, undefined, 2), // inverter phase B reactive power
  signed(30248, 2, 1000, 'Invt_C_P', 2),
  unsigned(30250, 2, 1000, 'Invt_C_S', 2),
  signed(30252, 2, 1000, 'Invt_C_Q', 2),
  unsigned(30254, 1, 10, 'Battery_V'),
  signed(30255, 1, 10, 'Battery_I'),
  unsigned(30256, 1, 1, 'Battery_Mode'),
  unsigned(30257, 1, 1), // reserved
  signed(30258, 2, 1000, 'Battery_P', 2),
  unsigned(30260, 1, 1), // reserved
  unsigned(30263, 1, 1), // reserved
  unsigned(30264, 1, 1), // reserved
  unsigned(30271, 1, 10, 'Battery_V2'),
  signed(30272, 1, 10, 'Battery_I2'),
  signed(30275, 2, 1000, 'Battery_P2', 2),
  unsigned(31000, 1, 10, 'EsellDay'),
  unsigned(31001, 1, 10, 'EbuyDay'),
  unsigned(31002, 1, 10, 'EbackupDay'),
  unsigned(31003, 1, 10, 'EbatterychargeDaily'),
  unsigned(31004, 1, 10, 'EbatteryDischargeDaily'),
  unsigned(31005, 1, 10, 'EpvDay'),
  unsigned(31006, 1, 10, 'EloadUseDay'),
  unsigned(31007, 1, 10, 'EloadUpDay'),
  unsigned(31008, 1, 10, 'EInverterUseDay'),
  unsigned(31100, 2, 1, 'WorkHours'),
  unsigned(31102, 2, 10, 'EsellTotal'),
  unsigned(31104, 2, 10, 'EbuyTotal'),
  unsigned(31106, 2, 10, 'ETotalBackupLoad'),
  unsigned(31108, 2, 10, 'ETotalbatteryCharge'),
  unsigned(31110, 2, 10, 'ETotalbatteryDischarge'),
  unsigned(31112, 2, 10, 'EtotalPv'),
  unsigned(31114, 2, 10, 'Pload'),
  unsigned(31116, 2, 10, 'ETotalLoadUplink'),
  unsigned(31118, 2, 10, 'EtotalInverterUse'),
  signed(31300, 2, 1000, 'Aload', 2),
  signed(31302, 2, 1000, 'Bload', 2),
  signed(31304, 2, 1000, 'Cload', 2),
  signed(31306, 2, 1000, 'Pload', 2),
  unsigned(31308, 2, 1000, 'PpvInput_host', 2),
  signed(31310, 2, 1000, 'Battery_P_host', 2),
  unsigned(31320, 2, 1, 'systemRatedPower'),
  unsigned(31350, 1, 100, 'SOC0'),
  unsigned(32000, 1, 1), // battery type code
  unsigned(32001, 1, 1), // number of battery strings
  unsigned(32002, 1, 1), // battery protocol
  unsigned(32003, 1, 1), // software version
  unsigned(32004, 1, 1), // hardware version
  unsigned(32005, 1, 10), // BMS maximum charge and discharge current
  unsigned(32006, 1, 10), // BMS maximum charge and discharge current
  unsigned(32007, 1, 1), // reserved
  unsigned(32018, 1, 1), // reserved
  text(32100, 10, 'BatteryMasterSN'),
  text(32110, 10), // SNs of slave controllers
  text(32120, 10), // SNs of slave controllers
  text(32130, 10), // SNs of slave controllers
  text(32140, 10), // SNs of slave controllers
  text(32150, 10), // SNs of slave controllers
  text(32160, 10), // SNs of slave controllers
  text(32170, 10), // SNs of slave controllers
  text(32180, 10), // SNs of slave controllers
  text(32190, 10), // SNs of slave controllers
  text(32200, 10), // SNs of slave controllers
  text(32210, 10), // SNs of slave controllers
  text(32220, 10), // SNs of slave controllers
  text(32230, 10), // SNs of slave controllers
  text(32240, 10), // SNs of slave controllers
  text(32250, 10), // SNs of slave controllers
  text(32260, 10), // SNs of slave controllers
  unsigned(33000, 1, 100, 'SOC'),
  unsigned(33001, 1, 100, 'SOH'),
  unsigned(33002, 1, 1, 'BMSStatus'),
  signed(33003, 1, 10, 'BMSPackTemperature'),
  unsigned(33004, 1, 1), // reserved
  unsigned(33005, 1, 1), // reserved
  unsigned(33006, 1, 1), // reserved
  unsigned(33007, 1, 1), // reserved
  unsigned(33008, 1, 1, 'MaxCellTemperatureID'),
  unsigned(33009, 1, 10, 'MaxCellTemperature'),
  unsigned(33010, 1, 1, 'MinCellTemperatureID'),
  unsigned(33011, 1, 10, 'MinCellTemperature'),
  unsigned(33012, 1, 1, 'MaxCelVoltageID'),
  unsigned(33013, 1, 1000, 'MaxCellVoltage'),
  unsigned(33014, 1, 1, 'MinCelVoltageID'),
  unsigned(33015, 1, 1000, 'MinCellVoltage'),
  unsigned(33016, 2, 1, 'BMS_Error_Code'),
  unsigned(33018, 2, 1, 'BMS_Warn_Code'),
  unsigned(33020, 1, 10, 'VChargingCutoff,'),
  unsigned(33021, 1, 10, 'IChargingLimit'),
  unsigned(33022, 1, 10, 'VDischargeCutoff'),
  unsigned(33023, 1, 10, 'IDischargeLimit'),
  unsigned(33024, 1, 1), // reserved
  unsigned(33053, 1, 1), // reserved
  text(34100, 10, 'BatteryMasterSN2'),
  unsigned(34500, 1, 100, 'SOC2'),
  unsigned(34501, 1, 100, 'SOH2'),
  unsigned(34502, 1, 1, 'BMSStatus2'),
  signed(34503, 1, 10, 'BMSPackTemperature2'),
  unsigned(34513, 1, 1000, 'MaxCellVoltage2'),
  unsigned(34515, 1, 1000, 'MinCellVoltage2'),
  unsigned(34521, 1, 10, 'IChargingLimit2'),
  unsigned(34523, 1, 10, 'IDischargeLimit2'),
];
