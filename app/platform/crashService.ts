import Constants from 'expo-constants';

/** Whether this build was given the files of the service that takes crash reports and analytics. */
export const hasCrashService = (): boolean => Constants.expoConfig?.extra?.hasCrashService === true;
