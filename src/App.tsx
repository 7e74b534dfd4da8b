import {DefaultTheme, NavigationContainer, useNavigationContainerRef} from '@react-navigation/native';
import {useLayoutEffect, useRef} from 'react';
import {View} from 'react-native';
import {onBackKey} from '@/platform/backKey';
import {isIOS} from '@/platform/system';
import {GlobalState} from '@/shell/GlobalState';
import {Stack} from '@/ui/stack';
import {BaseFontSize, useBaseFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {screens} from './screens';

const theme = {
  ...DefaultTheme,
  colors: {...DefaultTheme.colors, background: GlobalState.defaultBackgroundColor},
};

export function App() {
  const {width} = useWindow();
  const navigation = useNavigationContainerRef();
  const routeInFront = useRef<string>(undefined);

  // Set before any screen's own handler, so it is asked last.
  useLayoutEffect(
    () =>
      onBackKey(() => {
        const canGoBack = navigation.isReady() && navigation.canGoBack();
        if (canGoBack) navigation.goBack();
        return canGoBack;
      }),
    [],
  );

  function rememberRoute() {
    const name = navigation.getCurrentRoute()?.name;
    if (name && name !== routeInFront.current) GlobalState.currentRouteName = name;
    routeInFront.current = name;
  }

  return (
    <View style={{flex: 1, alignItems: 'center'}}>
      <View style={{flex: 1, width}}>
        <BaseFontSize value={useBaseFontSize()}>
          <NavigationContainer
            ref={navigation}
            theme={theme}
            documentTitle={{enabled: false}}
            onStateChange={rememberRoute}
            onReady={() => {
              routeInFront.current = navigation.getCurrentRoute()?.name;
            }}
          >
            <Stack.Navigator
              initialRouteName="MainTab"
              screenOptions={{headerShown: false, gestureEnabled: isIOS, animation: 'ios_from_right'}}
            >
              {screens}
            </Stack.Navigator>
          </NavigationContainer>
        </BaseFontSize>
      </View>
    </View>
  );
}
