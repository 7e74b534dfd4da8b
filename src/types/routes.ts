import type {NativeStackScreenProps} from '@react-navigation/native-stack';

/** The screens of the stack by route name, each with what it is opened with. */
export type Routes = {
  MainTab: undefined;
  OpenUrl: {url: string; description: string};
};

export type ScreenProps<Name extends keyof Routes> = NativeStackScreenProps<Routes, Name>;

declare global {
  namespace ReactNavigation {
    interface RootParamList extends Routes {}
  }
}
