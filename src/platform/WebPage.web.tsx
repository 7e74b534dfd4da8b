/** A page of the web inside the app; its links open in the same place. */
export const WebPage = ({url}: {url: string}) => (
  // An address that isn't one of the web could run as code of this app.
  <iframe title={url} src={/^https?:/i.test(url) ? url : 'about:blank'} style={{flex: 1, border: 0}} />
);
