const { resolve } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

// The packages are those of the real app, two folders above.
module.exports = { ...getDefaultConfig(__dirname), watchFolders: [resolve(__dirname, '../..')] };
