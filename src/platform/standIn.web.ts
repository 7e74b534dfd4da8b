/** `npm start` serves a stand-in for the cloud beside the app. */
export const standInAddress = __DEV__ && globalThis.location ? `${location.origin}/stand-in` : '';

/** A page beside the app: of others the browser doesn't tell the address. */
export const redirectPage = globalThis.location ? `${location.origin}/connected.html` : '';
