export * from '../batteryModels';
