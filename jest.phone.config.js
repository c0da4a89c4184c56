process.env.TZ = 'Asia/Kolkata';

/** The whole application as one system runs it, with the phone side of `app/platform`. */
function project(system) {
  const { watchPlugins, ...preset } = require(`jest-expo/${system}/jest-preset`);
  const [packages, ...ignored] = preset.transformIgnorePatterns;
  const caller = { name: 'metro', bundler: 'metro', platform: system };
  return {
    ...preset,
    testEnvironment: '<rootDir>/tests/environment.js',
    roots: ['<rootDir>/app', '<rootDir>/backend', '<rootDir>/tests'],
    testMatch: ['<rootDir>/tests/phone/*.test.ts?(x)'],
    moduleNameMapper: {
      '^@/(.*)$': '<rootDir>/app/$1',
      ...preset.moduleNameMapper,
      // The phone's builds of these need the phone's network.
      '^axios$': '<rootDir>/node_modules/axios/dist/node/axios.cjs',
      '^ws$': '<rootDir>/node_modules/ws/index.js',
    },
    // These packages hand their module form to phones.
    transformIgnorePatterns: [
      packages.replace(
        '(?!',
        '(?!(immer|react-redux|@reduxjs|@shopify|@twilio|d3-[a-z-]+|internmap)/|',
      ),
      ...ignored,
    ],
    transform: { '\\.mjs$': ['babel-jest', { caller }], ...preset.transform },
    setupFiles: [
      ...preset.setupFiles,
      'react-native-gesture-handler/jestSetup',
      '<rootDir>/tests/phone/natives.js',
    ],
  };
}

module.exports = {
  projects: ['ios', 'android'].map(project),
  // A first run translates each package when a screen first needs it.
  testTimeout: 240_000,
};
