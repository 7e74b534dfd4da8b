/** A browser that is short of space throws away what it wasn't asked to keep. */
export function askToKeepData() {
  globalThis.navigator?.storage?.persist?.().catch(() => {});
}
