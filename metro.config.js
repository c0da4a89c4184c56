const { getDefaultConfig } = require('expo/metro-config');
const { makeWebLight } = require('./scripts/lightWeb');
const { withSplitCode } = require('./scripts/splitCode');

const config = getDefaultConfig(__dirname);
makeWebLight(config);
config.serializer.customSerializer = withSplitCode(config.serializer.customSerializer);

module.exports = config;
