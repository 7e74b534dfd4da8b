import {GlobalState} from '@/shell/GlobalState';
import {saveSettings} from '@/shell/settings';
import type {Cloud} from '.';

/** Remembers how new a downloaded list is: each system has a record of its own, and the greater stamp counts. */
export async function takeStamp(cloud: Cloud, name: 'zizTabUpdateDate' | 'raceUpdateDate') {
  const answer = await cloud.app.GetVersion('android');
  const other = answer.is === 'found' ? answer.value[name] : undefined;
  const stamp = [GlobalState[name] ?? '', other ?? ''].sort()[1];
  GlobalState[name] = stamp;
  await saveSettings({[name]: stamp});
}
