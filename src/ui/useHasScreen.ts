import {useNavigation} from '@react-navigation/native';

/** Tells whether the app has a screen of that name: a control that leads to a missing one isn't drawn. */
export function useHasScreen() {
  const navigation = useNavigation();
  // Tabs stand inside the stack that holds the screens.
  const names: readonly string[] = (navigation.getParent() ?? navigation).getState()?.routeNames ?? [];
  return (name: string) => names.includes(name);
}
