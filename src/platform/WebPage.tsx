import {WebView} from 'react-native-webview';

/** A page of the web inside the app; its links open in the same place. */
export const WebPage = ({url}: {url: string}) => <WebView source={{uri: url}} style={{flex: 1}} />;
