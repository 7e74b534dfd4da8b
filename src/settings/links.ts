/** The screens to which rows lead; they take the form's place. */
export type LinkedScreen = 'SetMetronome' | 'SetBpmZone';

const TITLES: Record<LinkedScreen, string> = {SetMetronome: '设置节拍器', SetBpmZone: '心率区间'};

/** With what they open. "popup" is the dialog over a run. */
export const linkParams = (screen: LinkedScreen, from: 'page' | 'popup') => ({
  description: TITLES[screen],
  mode: '',
  from,
});
