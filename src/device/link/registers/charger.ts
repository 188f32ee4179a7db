import { signed, text, unsigned } from './row';

/** AC charger. */
export const chargerRegisters = [
  text(63000, 10, 'acchargerdevicesn'),
  text(63010, 10, 'acchargerdevicetype'),
  unsigned(63020, 1, 1, 'acchargerproducer'),
  unsigned(63021, 2, 1, 'acchargersoftwareversion'),
  unsigned(63023, 2, 1, 'acchargerhardwareversion'),
  unsigned(63025, 1, 10, 'cpminpower'),
  unsigned(63026, 1, 10, 'cpmaxchargepower'),
  unsigned(63027, 1, 1, 'cpgunproperty'),
  unsigned(63028, 1, 1), // reserved
  unsigned(63029, 1, 1), // reserved
  unsigned(63100, 1, 1), // charger running state
  unsigned(63101, 1, 10), // output voltage and current of phases A to C
  unsigned(63102, 1, 10), // output voltage and current of phases A to C
  unsigned(63103, 1, 10), // output voltage and current of phases A to C
  unsigned(63104, 1, 10), // output voltage and current of phases A to C
  unsigned(63105, 1, 10), // output voltage and current of phases A to C
  unsigned(63106, 1, 10), // output voltage and current of phases A to C
  unsigned(63107, 2, 10), // output power of phases A to C
  unsigned(63109, 2, 10), // output power of phases A to C
  unsigned(63111, 2, 10), // output power of phases A to C
  unsigned(63113, 2, 1), // total output power
  signed(63115, 1, 10), // temperature
  unsigned(63116, 2, 1), // fault, alarm and protection words
  unsigned(63118, 2, 1), // fault, alarm and protection words
  unsigned(63120, 2, 1), // fault, alarm and protection words
  unsigned(63122, 2, 1), // fault, alarm and protection words
  unsigned(63124, 2, 1), // fault, alarm and protection words
  unsigned(63126, 1, 1), // reserved
  unsigned(63127, 1, 1), // reserved
  unsigned(63128, 1, 1), // reserved
  unsigned(63129, 1, 1), // reserved
  unsigned(63130, 1, 1), // reserved
  unsigned(63200, 1, 1, 'cprunmodecontrol'),
  unsigned(63201, 1, 10, 'cpmaxchargepowerlimit'),
  unsigned(63202, 1, 10, 'cpdischargesoclimit'),
  unsigned(63203, 1, 1, 'cpmainbreakercurrentlimit'),
  unsigned(63204, 1, 10, 'cpmaxgridchargepowerlimit'),
  unsigned(63205, 1, 1, 'abnormalChargeRunStrategy'),
  unsigned(63206, 1, 10, 'chargeAloneRunPower'),
  unsigned(63207, 1, 1, 'independentChargingControl'),
  unsigned(63250, 1, 1, 'cpchargeenable'),
  unsigned(63251, 1, 1, 'cpchargestarttime1'),
  unsigned(63252, 1, 1, 'cpchargeendtime1'),
  unsigned(63253, 1, 1, 'cprunmode1'),
  unsigned(63255, 1, 1, 'cpchargestarttime2'),
  unsigned(63256, 1, 1, 'cpchargeendtime2'),
  unsigned(63257, 1, 1, 'cprunmode2'),
  unsigned(63259, 1, 1, 'cpchargestarttime3'),
  unsigned(63260, 1, 1, 'cpchargeendtime3'),
  unsigned(63261, 1, 1, 'cprunmode3'),
  unsigned(63263, 1, 1, 'cpchargestarttime4'),
  unsigned(63264, 1, 1, 'cpchargeendtime4'),
  unsigned(63265, 1, 1, 'cprunmode4'),
  unsigned(63501, 1, 1), // mode control
  unsigned(63502, 1, 1), // run-state control
];
