import {WebView} from 'react-native-webview';

export type WebPageProps = {
  url: string;
  /** Hears the title and the address of every page that is opened in it. */
  onPage?: (title: string, address: string) => void;
};

/** A page of the web inside the app; its links open in the same place. */
export const WebPage = ({url, onPage}: WebPageProps) => (
  <WebView
    source={{uri: url}}
    // Android would load links that ask for a window of their own where nobody sees them.
    setSupportMultipleWindows={false}
    onNavigationStateChange={page => onPage?.(page.title, page.url)}
    style={{flex: 1}}
  />
);
