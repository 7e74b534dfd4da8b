import type {Config} from '@/types/config';
import {countDownSeconds} from '../countDown';
import {isCutShort, isFarFrom} from './laps';
import type {PlanRunState, Question} from './state';

/** Milliseconds after which a question closes by itself. */
const PATIENCE = 10_000;

const QUESTIONS: Record<Exclude<Question, 'undo'>, {text: string; yes: string}> = {
  rest: {text: '\n还没跑完\n\n要结束这组，提前休息么？\n', yes: 'YES，休息'},
  next: {text: '\n还没跑完，要开始下一组吗？\n', yes: 'YES，下一组'},
  restInstead: {text: '\n还没跑完\n\n要结束这组，提前休息么？\n', yes: 'YES，休息'},
  run: {text: '\n时间还没到，要提前跑么？\n', yes: 'YES，跑'},
  end: {text: '\n还没跑完，要结束训练吗？\n', yes: 'YES，结束'},
};

/** The open question with the label of its button, null when there is none. */
export function openQuestion({question, undo}: PlanRunState): {text: string; yes: string} | null {
  if (question !== 'undo') return question && QUESTIONS[question];
  return {text: `\n撤销刚才的「${undo?.step ?? ''}」操作吗?\n`, yes: 'YES，撤销'};
}

export function ask(state: PlanRunState, question: Question, at: number) {
  state.question = question;
  state.questionUntil = at + PATIENCE;
}

/** By GPS the app sees that a step comes much too early to be meant; elsewhere the runner knows best. */
export function isDoubtful(state: PlanRunState, button: Question, at: number, config: Config): boolean {
  const {speedList, curNo, gpsMode, curLapDistance, clickTimeMilliSecond} = state;
  const lap = speedList[curNo];
  const seconds = (at - clickTimeMilliSecond) / 1000;
  switch (button) {
    case 'rest':
    case 'next':
      return gpsMode && isCutShort(lap, seconds, curLapDistance);
    case 'run':
      return gpsMode && isFarFrom(seconds + countDownSeconds(config), lap.rest, 15);
    case 'end':
      return curNo + 1 < speedList.length;
    case 'restInstead':
      return true;
    case 'undo':
      return state.undo !== null;
  }
}
