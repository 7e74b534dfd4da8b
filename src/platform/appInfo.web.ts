import Constants from 'expo-constants';

const app = Constants.expoConfig;

export const appVersion: string = app?.version ?? '';
export const buildVersion: string = String(app?.extra?.build ?? '');
