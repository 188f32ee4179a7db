/*
 * Checks which edition and looks an app id leads to, and compares the style helpers with results
 * worked out by hand. The sizes expected here depend on the faked window below.
 */
import { editions as builds } from '../../config/editions';
import { editionOfAppId } from '../base/edition';
import { AppTheme } from '.';
import { brandLooks } from './brands';
import { getColorWithOpacity, getSizeFromStyle, myStyleSheet } from './style';

// The scale factor is computed while the style module loads, so the window has to be faked before
// that; jest lifts this call above the imports. 750 / 375 makes the factor 2.
jest.mock('react-native/Libraries/Utilities/Dimensions', () => ({
  default: { get: () => ({ width: 750, height: 1624, scale: 2, fontScale: 1 }), addEventListener: () => ({ remove: () => {} }) },
}));

test('every app id selects the edition of its brand', () => {
  // The first three letters of a build code name its brand, so YRV2 must lead to YRV.
  const wrong = Object.entries(builds).filter(([code, { appId }]) => editionOfAppId(appId).headerKey !== code.slice(0, 3));
  expect(wrong).toEqual([]);
  expect(editionOfAppId('').headerKey).toBe('CRV');
  const languages = editionOfAppId(builds.YRV2.appId).languageList.map(({ value }) => value);
  expect([languages.length, editionOfAppId(builds.TMB.appId).languageList]).toEqual([11, [{ name: 'Polski', value: 'pl' }]]);
  expect([AppTheme.buttonColor, brandLooks.PVX.primaryColor]).toEqual(['#676CC4', undefined]);
});

test('sizes grow with the window, radii and relative lengths do not', () => {
  const { box } = myStyleSheet.create({
    box: { fontSize: 14, borderRadius: 8, width: '100%', shadowOffset: { width: 1, height: 2 }, marginTop: -4, lineHeight: undefined },
  });
  // `toEqual` ignores undefined properties, so `lineHeight` can be left out here.
  expect(box).toEqual({ fontSize: 28, borderRadius: 8, width: '100%', shadowOffset: { width: 2, height: 4 }, marginTop: -8 });
});

test('the size of a list of styles is what its last ones say', () => {
  expect(getSizeFromStyle([{ width: 10 }, [{ height: 5 }], null, { width: 20 }])).toEqual({ width: 20, height: 5 });
  expect(getColorWithOpacity('#676CC4', 0.06)).toBe('rgba(103, 108, 196, 0.06)');
});
