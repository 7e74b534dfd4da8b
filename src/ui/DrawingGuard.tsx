import {Component, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {GradientButton} from './GradientButton';
import {Text} from './Text';
import {space, TOUCH} from './theme';

type DrawingGuardProps = {
  children: ReactNode;
  /** Takes the screen off the stack; the first one stays. */
  onBack?: () => void;
};

/** Keeps a failure while drawing to the screen on which it happened. All that lives outside the screens goes on. */
export class DrawingGuard extends Component<DrawingGuardProps, {failure: string | null}> {
  override state = {failure: null};
  private hasTold = false;

  static getDerivedStateFromError = (error: unknown) => ({failure: String(error)});

  override componentDidCatch(error: unknown) {
    if (!this.hasTold) showMessage(String(error), undefined, 'timer');
    this.hasTold = true;
  }

  override render() {
    const {onBack, children} = this.props;
    const {failure} = this.state;
    if (failure === null) return children;
    const retry = () => this.setState({failure: null});
    return (
      <View style={styles.screen}>
        <Text size={16} style={styles.text}>
          请截屏发给作者
        </Text>
        <Text size={13} style={styles.text}>
          {failure}
        </Text>
        <View style={styles.buttons}>
          {onBack && (
            <GradientButton label="返回" width={120} height={TOUCH} color1="gray" onPress={onBack} />
          )}
          <GradientButton label="重试" width={120} height={TOUCH} onPress={retry} />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  screen: {flex: 1, justifyContent: 'center', gap: space.l, padding: space.l, backgroundColor: 'white'},
  text: {textAlign: 'center'},
  buttons: {flexDirection: 'row', justifyContent: 'center', gap: space.m},
});
