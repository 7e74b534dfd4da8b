/** Where a stand-in for the cloud is found; phones have none. */
export const standInAddress = '';
