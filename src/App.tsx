import {DefaultTheme, NavigationContainer, useNavigationContainerRef} from '@react-navigation/native';
import type {NativeStackNavigationOptions} from '@react-navigation/native-stack';
import {useLayoutEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {initialWindowMetrics, SafeAreaProvider} from 'react-native-safe-area-context';
import {onBackKey} from '@/platform/backKey';
import {isIOS} from '@/platform/system';
import {GlobalState} from '@/shell/GlobalState';
import {Starting} from '@/start/MainTab';
import {startUp} from '@/start/startUp';
import {AboveBar} from '@/ui/AboveBar';
import {AboveKeyboard} from '@/ui/AboveKeyboard';
import {DrawingGuard} from '@/ui/DrawingGuard';
import {Stack} from '@/ui/stack';
import {BaseFontSize, useBaseFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {screens} from './screens';

const theme = {
  ...DefaultTheme,
  colors: {...DefaultTheme.colors, background: GlobalState.defaultBackgroundColor},
};

const screenOptions: NativeStackNavigationOptions = {
  headerShown: false,
  animation: 'ios_from_right',
  gestureEnabled: isIOS,
  // From its edge only: elsewhere a swipe is meant for a row.
  fullScreenGestureEnabled: false,
};

export function App() {
  // The store answers while the screens are set up.
  const [starting] = useState(startUp);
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
    // Outside what ends above the keyboard, or the bar behind the keyboard would seem to be gone.
    <SafeAreaProvider initialMetrics={initialWindowMetrics} style={{alignItems: 'center'}}>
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
            <Starting value={starting}>
              <AboveKeyboard>
                <Stack.Navigator
                  initialRouteName="MainTab"
                  screenOptions={screenOptions}
                  screenLayout={({navigation, route, children}) => {
                    const screen = (
                      <DrawingGuard onBack={navigation.canGoBack() ? navigation.goBack : undefined}>
                        {children}
                      </DrawingGuard>
                    );
                    // The tab bar fills the room itself.
                    return route.name === 'MainTab' ? screen : <AboveBar>{screen}</AboveBar>;
                  }}
                >
                  {screens}
                </Stack.Navigator>
              </AboveKeyboard>
            </Starting>
          </NavigationContainer>
        </BaseFontSize>
      </View>
    </SafeAreaProvider>
  );
}
