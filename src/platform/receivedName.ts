const hasKnownExtension = (name: string) => /\.(gpx|tcx|fit|pace|zip)(\.|$)/i.test(name);

/** Some apps write a name into an address as it is, or in an old encoding. */
function decode(address: string): string {
  try {
    return decodeURIComponent(address);
  } catch {
    return address;
  }
}

/**
 * Android often hands over a file under a number in place of its name: "content://…/document/msf%3A62". The name is
 * what the address gives; its kind, if it doesn't show, comes from how the file begins.
 */
export function receivedName(address: string, content: Uint8Array): string {
  const name =
    decode(address)
      .split(/[/:\\]/)
      .pop() || 'file';
  if (hasKnownExtension(name)) return name;
  const start = String.fromCharCode(...content.subarray(0, 2000));
  if (start.slice(8, 12) === '.FIT') return `${name}.fit`;
  if (start.includes('<TrainingCenterDatabase')) return `${name}.tcx`;
  if (start.includes('<gpx')) return `${name}.gpx`;
  if (start.startsWith('PK\x03\x04')) return `${name}.zip`;
  // Base64 of a JSON record: the app's own run file.
  return start.startsWith('eyJ') ? `${name}.pace` : name;
}
