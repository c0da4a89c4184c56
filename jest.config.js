process.env.TZ = 'Asia/Kolkata';

const [packages, ...ignored] = require('jest-expo/jest-preset').transformIgnorePatterns;

/** Unit tests run as on a phone; the device behind `app/platform` is the browser side's stand-in. */
module.exports = {
  preset: 'jest-expo',
  testEnvironment: '<rootDir>/tests/environment.js',
  testMatch: ['<rootDir>/(app|backend)/**/*.test.(ts|tsx)'],
  moduleNameMapper: {
    '^@/platform/([A-Za-z]+)$': ['<rootDir>/app/platform/$1.web', '<rootDir>/app/platform/$1'],
    '^@/(.*)$': '<rootDir>/app/$1',
    // The phone's build of the client needs the phone's network.
    '^axios$': '<rootDir>/node_modules/axios/dist/node/axios.cjs',
  },
  // These packages hand their module form to phones.
  transformIgnorePatterns: [
    packages.replace('(?!', '(?!(immer|react-redux|@reduxjs)/|'),
    ...ignored,
  ],
  // Faked time starts where tests/clock.ts starts the running one.
  fakeTimers: { now: Date.parse('2026-03-18T11:01:00+05:30') },
  testTimeout: 30_000,
  setupFiles: ['<rootDir>/tests/setup.ts'],
};
