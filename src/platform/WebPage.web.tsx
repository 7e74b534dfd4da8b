import {useEffect, useRef} from 'react';

export type WebPageProps = {url: string; onPage?: (title: string, address: string) => void};

/** A page of the web inside the app; its links open in the same place. */
export function WebPage({url, onPage}: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);

  // Once touched, the page can open another one in place of the whole app. In a sandbox it couldn't, but there Chrome shows
  // no PDF files. So the browser asks the runner.
  useEffect(() => {
    const ask = (event: BeforeUnloadEvent) => {
      if (document.activeElement === frame.current) event.preventDefault();
    };
    window.addEventListener('beforeunload', ask);
    return () => window.removeEventListener('beforeunload', ask);
  }, []);

  return (
    <iframe
      ref={frame}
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
}
