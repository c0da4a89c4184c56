process.env.TZ = 'Asia/Kolkata';

const [packages, ...ignored] = require('jest-expo/jest-preset').transformIgnorePatterns;

/** Unit tests run as on a phone; the device behind `app/platform` is the browser side's stand-in. */
module.exports = {
  preset: 'jest-expo',
  // Without it the movement library looks for the phone's own part.
  resolver: 'react-native-worklets/jest/resolver',
  testMatch: ['<rootDir>/(app|backend)/**/*.test.(ts|tsx)'],
  moduleNameMapper: {
    '^@/platform/([A-Za-z]+)$': '<rootDir>/app/platform/$1.web',
    '^@/(.*)$': '<rootDir>/app/$1',
    // The phone's build of the client needs the phone's network.
    '^axios$': '<rootDir>/node_modules/axios/dist/node/axios.cjs',
  },
  // These packages hand their module form to phones.
  transformIgnorePatterns: [
    packages.replace('(?!', '(?!(immer|react-redux|@reduxjs)/|'),
    ...ignored,
  ],
  testTimeout: 30_000,
  setupFiles: ['<rootDir>/tests/setup.ts'],
};
