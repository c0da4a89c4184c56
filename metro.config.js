const { getDefaultConfig } = require('expo/metro-config');
const { makeWebLight } = require('./scripts/lightWeb');

const config = getDefaultConfig(__dirname);
makeWebLight(config);

module.exports = config;
