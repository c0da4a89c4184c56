test.each([
  ['the build that tests walk through', 'true', true],
  ['no other build', '', false],
])('a script can play the device in %s', (_name, tour, isOffered) => {
  const scope = globalThis as { __DEV__?: boolean; noverraDevice?: unknown };
  const development = jest.replaceProperty(scope, '__DEV__', false);
  process.env.EXPO_PUBLIC_TOUR = tour;
  delete scope.noverraDevice;
  jest.isolateModules(() => require('./testDevice.web'));
  development.restore();
  delete process.env.EXPO_PUBLIC_TOUR;
  expect('noverraDevice' in scope).toBe(isOffered);
});
