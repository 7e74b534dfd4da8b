import type {ReactNode} from 'react';
import {View} from 'react-native';
import type {DetailAction} from './ActionBar';
import type {Detail} from './useDetail';

type DetailFrameProps = {
  /** From `useDetail`. */
  detail: Detail;
  /** Buttons of this kind of run: those in front of the common ones, and those that correct its laps. */
  actions?: DetailAction[];
  corrections?: DetailAction[];
  /** What is shown isn't what is stored, such as a fartlek: no edit mode. */
  isLocked?: boolean;
  /** Stands over the page, such as a floating button. */
  floating?: ReactNode;
  /** The result itself; the long picture holds all of it. */
  children: ReactNode;
};

/** What all details of runs have around their result: title, name, comment, actions. */
export function DetailFrame({children}: DetailFrameProps) {
  return <View>{children}</View>;
}
