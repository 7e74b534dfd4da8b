// One chunk for the browser, as the first holds the second.
export {default as html2canvas} from 'html2canvas';
export {captureRef} from 'react-native-view-shot';
