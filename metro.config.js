const { getDefaultConfig } = require('expo/metro-config');
const { withSplitCode } = require('./scripts/splitCode');

const config = getDefaultConfig(__dirname);
config.serializer.customSerializer = withSplitCode(config.serializer.customSerializer);

module.exports = config;
