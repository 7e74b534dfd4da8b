export type WebPageProps = {url: string; onPage?: (title: string, address: string) => void};

/** A page of the web inside the app; its links open in the same place. */
export const WebPage = ({url, onPage}: WebPageProps) => (
  <iframe
    title={url}
    // An address that isn't one of the web could run as code of this app.
    src={/^https?:/i.test(url) ? url : 'about:blank'}
    onLoad={({currentTarget: {contentDocument: page}}) => {
      // The browser shows only pages of the app's own address.
      if (page) onPage?.(page.title, page.URL);
    }}
    style={{flex: 1, border: 0}}
  />
);
