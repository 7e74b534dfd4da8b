import {Dimensions, Platform, useWindowDimensions} from 'react-native';

type Size = {width: number; height: number};

// On a wide browser window the app keeps a phone's shape.
const WIDEST = Platform.OS === 'web' ? 480 : Number.POSITIVE_INFINITY;

const phoneShape = ({width, height}: Size): Size => ({width: Math.min(width, WIDEST), height});

/** The part of the window that the app fills. */
export const useWindow = () => phoneShape(useWindowDimensions());
export const getWindow = () => phoneShape(Dimensions.get('window'));
