// The yardstick for the app's start: nothing but navigation with five empty tabs.
import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {registerRootComponent} from 'expo';
import {Text} from 'react-native';

/**
 * The only stack screen is `Main`, which holds the tabs: a stack around tabs, with nothing else in
 * either.
 */
const Stack = createNativeStackNavigator();
const Tab = createBottomTabNavigator();
/**
 * A single text is all that a tab draws, so the time goes to navigation.
 */
const Empty = () => <Text>ready</Text>;

const Tabs = () => (
  <Tab.Navigator screenOptions={{headerShown: false}}>
    {['1', '2', '3', '4', '5'].map(name => (
      <Tab.Screen key={name} name={name} component={Empty} />
    ))}
  </Tab.Navigator>
);

// Both navigators hide their headers, so no title bar adds to the yardstick's drawing.
registerRootComponent(() => (
  <NavigationContainer>
    <Stack.Navigator screenOptions={{headerShown: false}}>
      <Stack.Screen name="Main" component={Tabs} />
    </Stack.Navigator>
  </NavigationContainer>
));
