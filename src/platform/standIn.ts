/** Where a stand-in for the cloud is found; phones have none. */
export const standInAddress = '';

/** Where the watch platform sends a runner back to after the login, when the build doesn't say. */
export const redirectPage = '';
