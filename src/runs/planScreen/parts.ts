import type {PlanRunPress, PlanRunState} from '../planRun';

/** What the parts of the screen get: the run as it stands, and what a press does with it. */
export type PartProps = {
  run: PlanRunState;
  press: (button: Exclude<PlanRunPress['button'], 'view' | 'edit'>) => () => void;
};
