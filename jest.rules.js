// The little of React Native that rules reach through the theme and the store. A test that needs more is named *.test.tsx.
jest.mock('react-native', () => {
  const known = {
    __esModule: true,
    Platform: { OS: 'android', Version: 34, select: (choices) => choices.android ?? choices.native ?? choices.default },
    Dimensions: { get: () => ({ width: 750, height: 1334, scale: 2, fontScale: 2 }) },
    PixelRatio: { get: () => 2, getFontScale: () => 2, roundToNearestPixel: (size) => Math.round(size * 2) / 2 },
    processColor: (color) => require('@react-native/normalize-colors')(color) ?? undefined,
    StyleSheet: { create: (styles) => styles, hairlineWidth: 0.5 },
  };
  return new Proxy(known, {
    get(_, name) {
      if (name in known || typeof name === 'symbol' || name === 'then') return known[name];
      throw new Error(`${name} of React Native is not there in plain Node. Test the rule apart from it, or name the file *.test.tsx.`);
    },
  });
});

// The device's link writes a log. Here it goes nowhere.
jest.mock('./src/platform/files', () => ({ documentDir: '', exists: async () => false, appendText: async () => {} }));
