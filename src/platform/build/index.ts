import Constants from 'expo-constants';
import type { Build } from '../../../config/build';

/** The settings that this app was built with; app.config.ts puts them into the native project. */
export const build = Constants.expoConfig?.extra?.build as Build;
