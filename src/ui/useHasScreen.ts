import {useNavigation} from '@react-navigation/native';

/** Tells whether the app has a screen of that name: what is stored may come from another version. */
export function useHasScreen() {
  const navigation = useNavigation();
  // Tabs stand inside the stack that holds the screens.
  const names: readonly string[] = (navigation.getParent() ?? navigation).getState()?.routeNames ?? [];
  return (name: string) => names.includes(name);
}
