// One file for the browser: the second draws with the first, and what two files share would load at every start.
export {default as html2canvas} from 'html2canvas';
export {captureRef} from 'react-native-view-shot';
