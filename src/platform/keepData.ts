/** A phone keeps what an app stores until the app is removed. */
export const askToKeepData = () => {};
