import type { ScreenRows } from '../../navigation/screens';

export const commissioningScreens = {
  CtAdaptive: () => import('./ct-adaptation/CtAdaptive'),
  AFCI: () => import('./afci/AFCI'),
  AfciTest: () => import('./afci/AfciTestScreen'),
  AutoTest: () => import('./auto-test/AutoTest'),
  CtCheck: () => import('./meter-check/CtCheckManualScreen'),
  CtCheckAuto: () => import('./meter-check/CtCheckAutoScreen'),
  MeterDetecResult: () => import('./meter-check/MeterCheckResultScreen'),
} satisfies ScreenRows;
