/*
 * Drives the plan run engine from code, with rows of laps in short notation, a setup and a list of
 * button names. The constructor turns the rows into the plan list, and `press` sends each button
 * on as an event stamped with the runner's present time.
 */
import {parseRows} from '@/records/workout/notation';
import {EngineRunner} from '../testRunner';
import {planRunEngine} from './engine';
import type {PlanRunLaunch, PlanRunPress, PlanRunState} from './state';

type Setup = ConstructorParameters<typeof EngineRunner>[2];
/**
 * The view and edit presses carry data besides their name, so a bare name can't stand for them.
 */
type SimplePress = Exclude<PlanRunPress, {button: 'view' | 'edit'}>['button'];

/** A workout of a test, with its rows in short: see `parseRows`. */
export class TestWorkout extends EngineRunner<PlanRunState, PlanRunLaunch, PlanRunPress> {
  constructor(
    rows: string,
    {isTreadmill = false, planDesc = '', paceMode, paceData, name, ...setup}: Setup & PlanRunLaunch = {},
  ) {
    const group = {paceMode, paceData, name};
    super(
      planRunEngine(paceData ? 'zizSpeed' : 'freeSpeed'),
      {planList: parseRows(rows), isTreadmill, planDesc, ...group},
      setup,
    );
  }

  press(...buttons: SimplePress[]) {
    for (const button of buttons) this.happen({kind: 'press', at: this.now, press: {button}});
  }
}
