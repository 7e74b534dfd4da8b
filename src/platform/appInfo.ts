import * as Application from 'expo-application';

export const appVersion = Application.nativeApplicationVersion ?? '';
export const buildVersion = Application.nativeBuildVersion ?? '';
