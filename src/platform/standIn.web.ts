/** `npm start` serves a stand-in for the cloud beside the app. */
export const standInAddress = __DEV__ && globalThis.location ? `${location.origin}/stand-in` : '';
