import {createNativeStackNavigator} from '@react-navigation/native-stack';
import type {ScreenParams} from '@/types/routes';

/** The stack that holds all screens. */
export const Stack = createNativeStackNavigator<ScreenParams>();
