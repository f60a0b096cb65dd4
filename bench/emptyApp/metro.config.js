const { resolve } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

// The packages are the real app's, two folders up.
module.exports = { ...getDefaultConfig(__dirname), watchFolders: [resolve(__dirname, '../..')] };
