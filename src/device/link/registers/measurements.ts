import { signed, text, unsigned } from './row';

/** Grid, output, PV and string measurements, weather station, ARM words, Wi-Fi scan lists. */
export const measurementsRegisters = [
  signed(11000, 2, 1000, 'PmeterTotal', 2),
  unsigned(11002, 2, 100, 'EmeterTotalSell'),
  unsigned(11004, 2, 100, 'EmeterTotalBuy'),
  unsigned(11006, 1, 10, 'Vgrid_ab'),
  unsigned(11007, 1, 10, 'Vgrid_bc'),
  unsigned(11008, 1, 10, 'Vgrid_ca'),
  unsigned(11009, 1, 10, 'Vgrid_PhaseA'),
  signed(11010, 1, 10, 'Igrid_PhaseA'),
  unsigned(11011, 1, 10, 'Vgrid_PhaseB'),
  signed(11012, 1, 10, 'Igrid_PhaseB'),
  unsigned(11013, 1, 10, 'Vgrid_PhaseC'),
  signed(11014, 1, 10, 'Igrid_PhaseC'),
  unsigned(11015, 1, 100, 'Fgrid'),
  signed(11016, 2, 1000, 'Pac', 2),
  unsigned(11018, 2, 10, 'Eday'),
  unsigned(11020, 2, 10, 'Etotal'),
  unsigned(11022, 2, 1, 'TimeTotal'),
  unsigned(11024, 2, 1000, 'PoutputApparent', 2),
  signed(11026, 2, 1000, 'POutputReactive', 2),
  unsigned(11028, 2, 1000, 'PpvInput', 2),
  signed(11030, 1, 1000, 'PF', 2),
  unsigned(11031, 1, 100, 'Inverter_efficiency'),
  signed(11032, 1, 10, 'temperature'),
  signed(11033, 1, 10), // temperatures 2 to 4
  signed(11034, 1, 10), // temperatures 2 to 4
  signed(11035, 1, 10), // temperatures 2 to 4
  unsigned(11036, 1, 10, 'BUSVoltage'),
  unsigned(11037, 1, 10, 'NBUSVoltage'),
  unsigned(11038, 1, 10, 'Vpv1'),
  unsigned(11039, 1, 10, 'Ipv1'),
  unsigned(11040, 1, 10, 'Vpv2'),
  unsigned(11041, 1, 10, 'Ipv2'),
  unsigned(11042, 1, 10, 'Vpv3'),
  unsigned(11043, 1, 10, 'Ipv3'),
  unsigned(11044, 1, 10, 'Vpv4'),
  unsigned(11045, 1, 10, 'Ipv4'),
  unsigned(11046, 1, 10, 'Vpv5'),
  unsigned(11047, 1, 10, 'Ipv5'),
  unsigned(11048, 1, 10, 'Vpv6'),
  unsigned(11049, 1, 10, 'Ipv6'),
  unsigned(11050, 1, 10, 'Istr1'),
  unsigned(11051, 1, 10, 'Istr2'),
  unsigned(11052, 1, 10, 'Istr3'),
  unsigned(11053, 1, 10, 'Istr4'),
  unsigned(11054, 1, 10, 'Istr5'),
  unsigned(11055, 1, 10, 'Istr6'),
  unsigned(11056, 1, 10, 'Istr7'),
  unsigned(11057, 1, 10, 'Istr8'),
  unsigned(11058, 1, 10, 'Istr9'),
  unsigned(11059, 1, 10, 'Istr10'),
  unsigned(11060, 1, 10, 'Istr11'),
  unsigned(11061, 1, 10, 'Istr12'),
  unsigned(11062, 2, 1000, 'Ppv1', 2),
  unsigned(11064, 2, 1000, 'Ppv2', 2),
  unsigned(11066, 2, 1000, 'Ppv3', 2),
  unsigned(11068, 2, 1000, 'Ppv4', 2),
  unsigned(11070, 2, 1000, 'Ppv5', 2),
  unsigned(11072, 2, 1000, 'Ppv6', 2),
  unsigned(11074, 1, 10), // PV7 to PV10 voltage and current
  unsigned(11075, 1, 10), // PV7 to PV10 voltage and current
  unsigned(11076, 1, 10), // PV7 to PV10 voltage and current
  unsigned(11077, 1, 10), // PV7 to PV10 voltage and current
  unsigned(11078, 1, 10), // PV7 to PV10 voltage and current
  unsigned(11079, 1, 10), // PV7 to PV10 voltage and current
  unsigned(11080, 1, 10), // PV7 to PV10 voltage and current
  unsigned(11081, 1, 10), // PV7 to PV10 voltage and current
  unsigned(11082, 1, 10), // string currents 13 to 20
  unsigned(11083, 1, 10), // string currents 13 to 20
  unsigned(11084, 1, 10), // string currents 13 to 20
  unsigned(11085, 1, 10), // string currents 13 to 20
  unsigned(11086, 1, 10), // string currents 13 to 20
  unsigned(11087, 1, 10), // string currents 13 to 20
  unsigned(11088, 1, 10), // string currents 13 to 20
  unsigned(11089, 1, 10), // string currents 13 to 20
  unsigned(11090, 2, 1000, undefined, 2), // PV7 to PV10 power
  unsigned(11092, 2, 1000, undefined, 2), // PV7 to PV10 power
  unsigned(11094, 2, 1000, undefined, 2), // PV7 to PV10 power
  unsigned(11096, 2, 1000, undefined, 2), // PV7 to PV10 power
  unsigned(13000, 1, 1), // air temperature
  unsigned(13001, 1, 1), // humidity
  unsigned(13002, 1, 1), // air pressure
  unsigned(13003, 1, 1), // wind speed
  unsigned(13004, 1, 1), // wind direction, north is 0°
  signed(13005, 1, 1), // module temperature
  unsigned(13006, 1, 1), // total irradiance
  unsigned(13007, 1, 1), // daily total irradiation
  unsigned(13008, 1, 1), // direct irradiance
  unsigned(13009, 1, 1), // daily direct irradiation
  unsigned(13010, 1, 1), // diffuse irradiance
  unsigned(13011, 1, 1), // daily diffuse irradiation
  unsigned(13012, 1, 1), // tilted irradiance
  unsigned(13013, 1, 1), // daily tilted irradiation
  unsigned(13014, 1, 1), // sunshine hours
  unsigned(13015, 1, 1), // rainfall
  unsigned(13200, 1, 1), // IV scan: data type
  unsigned(13201, 1, 1), // IV scan: MPPT voltage channel
  unsigned(13202, 1, 1), // IV scan: MPPT string-current channel
  unsigned(13203, 1, 1), // IV scan: to be defined
  unsigned(13204, 1, 1), // IV scan: to be defined
  unsigned(13205, 128, 1), // IV scan: data segment
  unsigned(13333, 128, 1), // IV scan: data segment
  unsigned(13461, 128, 1), // IV scan: data segment
  unsigned(13589, 128, 1), // IV scan: data segment
  unsigned(18000, 2, 1, 'armFault1'),
  unsigned(18002, 2, 1, 'armWarn1'),
  unsigned(18004, 2, 1, 'batteryCommState'),
  unsigned(18006, 2, 1, 'armWarn2'),
  unsigned(18008, 2, 1), // run states 1 and 2
  unsigned(18010, 2, 1), // run states 1 and 2
  unsigned(18020, 1, 1, 'wifiState'),
  text(18500, 50, 'U7PKCaptureRodsWiFiList1'),
  text(18550, 50, 'U7PKCaptureRodsWiFiList2'),
  text(18600, 50, 'U7PKCaptureRodsWiFiList3'),
  text(18650, 50, 'U7PKCaptureRodsWiFiList4'),
  text(18700, 50, 'U7PKCaptureRodsWiFiList5'),
  text(18750, 50, 'U7PKCaptureRodsWiFiList6'),
  text(18800, 50, 'U7PKCaptureRodsWiFiList7'),
  text(18850, 50, 'U7PKCaptureRodsWiFiList8'),
  text(18900, 50, 'U7PKCaptureRodsWiFiList9'),
  text(18950, 50, 'U7PKCaptureRodsWiFiList10'),
];
