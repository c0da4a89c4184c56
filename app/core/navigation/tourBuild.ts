/** True in development and in the build that tests walk through. */
export const isTourBuild = __DEV__ || process.env.EXPO_PUBLIC_TOUR === 'true';
