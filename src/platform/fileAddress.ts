/*
 * Paths in the app are plain texts that may be joined with "/": /…/import/五 公里.gpx. The phones' services want
 * them as addresses. Addresses of other kinds (content:, data:) are let through.
 */

export function addressOf(path: string): string {
  if (/^[a-z]+:/.test(path)) return path;
  return `file://${path.replace(/\/+/g, '/').replace(/\/$/, '').split('/').map(encodeURIComponent).join('/')}`;
}

/** iOS says /private/var to others and /var to the app: one folder must have one name. */
export function pathOf(address: string): string {
  if (!address.startsWith('file:')) return address;
  const path = address.replace(/^file:(\/\/)?/, '').replace(/^\/private(?=\/var\/)/, '');
  return decodeURIComponent(path.replace(/\/$/, ''));
}
