const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
config.watchFolders = [join(__dirname, '../../node_modules')];
// As in the real app's settings: otherwise it would load more than that before its first frame.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });
module.exports = config;
