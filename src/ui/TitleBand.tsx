/*
 * Lays its children in a row over a gradient that falls slightly from left to right, 40 points
 * high.
 */
import {LinearGradient} from 'expo-linear-gradient';
import type {ReactNode} from 'react';

export const TitleBand = ({colors, children}: {colors: [string, string]; children: ReactNode}) => (
  <LinearGradient
    colors={colors}
    start={{x: 0, y: 0.5}}
    end={{x: 1, y: 1}}
    style={{height: 40, flexDirection: 'row', alignItems: 'center'}}
  >
    {children}
  </LinearGradient>
);
