import type {Picture} from '../picture';

export const pictures: Picture[] = [{screen: 'MainTab'}, {screen: 'RunCourse'}];
