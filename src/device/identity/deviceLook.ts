import { Asset } from 'expo-asset';
import { currentEdition } from '../../base/edition';

export interface DeviceTypeLook {
  /** Glyph of the app's icon font. */
  icon: string;
  image: number;
  /** The add-device form asks for the meter type. */
  showMeterType: boolean;
}

const hasOwnInverterGlyphs = ['DRK', 'QKS', 'VDR'].includes(currentEdition.headerKey);
const inverter = require('../../assets/forNewUI/device/Inverter.png');
const meter: DeviceTypeLook = {
  icon: 'a-icon_app_SmartMeter_74',
  image: require('../../assets/forNewUI/device/SmartMeter.png'),
  showMeterType: true,
};
const look = (icon: string, image: number): DeviceTypeLook => ({ icon, image, showMeterType: false });

export const DeviceTypeValue: Partial<Record<string, DeviceTypeLook>> = {
  GRID_INVERTER: look(hasOwnInverterGlyphs ? 'icon_odm_device_grid-tied_75' : 'icon_app_Grid-tied-intverter_74', inverter),
  STORAGE_INVERTER: look(hasOwnInverterGlyphs ? 'icon_odm_device_hybrid_75' : 'icon_app_Hybrid-intverter_74', inverter),
  SMART_DEVICE_COLLECTOR: look('icon_app_Collector_74', require('../../assets/forNewUI/device/DataLogger.png')),
  SMART_DEVICE_METER: meter,
  SMART_DEVICE_RMM: meter,
  SMART_DEVICE: meter,
  CHARGING_STATION: look('icon_app_EVcharger_74', require('../../assets/forNewUI/device/EVCharger.png')),
  DIESEL_GENERATOR: look('a-icon_app_Dieselgenerator_74', require('../../assets/forNewUI/device/DieselGenerator.png')),
  CAPTURE_RODS: look('icon_app_capturerods_74', require('../../assets/forNewUI/device/J7PC.png')),
  BATTERY: look('icon_app_batterycabinet_74', require('../../assets/forNewUI/device/BatteryCabinet.png')),
  SMART_LOAD: look('icon_app_smartload_74', require('../../assets/forNewUI/device/SmartLoad.png')),
};

/** Colour of a device's status. */
export const StatusIcon: Record<string, string> = { NORMAL: '#61AC62', FAULT: '#DA4E51', OFFLINE: '#969696', STANDBY: '#DA914E' };

/** Size of a picture that ships with the app, drawn at this height. */
export function getImageStyle(image: number, height: number): { height: number; width: number } {
  const natural = Asset.fromModule(image);
  return { height, width: ((natural.width ?? height) * height) / (natural.height ?? height) };
}
