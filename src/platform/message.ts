import {Alert} from 'react-native';

/** Android shows three buttons at most. */
export type MessageButton = {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
};

export function showMessage(text: string, buttons?: MessageButton[], title = 'Stridon') {
  Alert.alert(title, text, buttons ?? [{text: '确定'}]);
}
