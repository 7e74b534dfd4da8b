import {GlobalState} from '@/shell/GlobalState';
import {GetVipPlanList, SetVipPlanList} from '@/shell/LocalStore';
import {emptyPlanDocument} from '@/shell/presets/planDocument';
import {inJson} from '@/shell/shapes';
import {planDocument} from '@/shell/tables/catalog';
import type {EventRecord, PlanDocument} from '@/types/catalog';

/** Events that are shown when the app opens them again. */
const SHOWN = 6;

const numberOf = (event: EventRecord | undefined, otherwise: number) => event?.no ?? otherwise;

/** The newest events of a document, with the numbers that they reach. */
export function newestOf(document: PlanDocument): PlanDocument {
  if (document.plans.length <= SHOWN) return document;
  const plans = document.plans.slice(0, SHOWN);
  return {...document, plans, max: numberOf(plans[0], 0), min: numberOf(plans.at(-1), 99_999)};
}

/** Reads the events that this phone keeps. Others number new events by them. */
export async function readEvents(): Promise<PlanDocument> {
  const text = await GetVipPlanList();
  GlobalState.storageVipPlanStr = text;
  if (text) GlobalState.storageVipPlanJson = newestOf(parse(text));
  return GlobalState.storageVipPlanJson;
}

function parse(text: string): PlanDocument {
  const document = inJson(planDocument)(text);
  // The event of the empty one has no day, and stands for none.
  return document && document.updateDate !== emptyPlanDocument.updateDate ? document : emptyPlanDocument;
}

/** The new events with those of before behind them, if none is missing between the two. */
export function joinEvents(before: PlanDocument, fetched: PlanDocument): PlanDocument {
  const isJoined = before.max >= fetched.min - 1;
  const older = isJoined ? before.plans.filter(({no}) => no !== undefined && no < fetched.min) : [];
  const plans = [...fetched.plans, ...older];
  return {...fetched, plans, min: numberOf(plans.at(-1), 99_999)};
}

/** Keeps what came from the cloud; answers the events to show, or nothing when they couldn't be stored. */
export async function keepEvents(fetched: PlanDocument): Promise<PlanDocument | undefined> {
  const joined = joinEvents(GlobalState.storageVipPlanJson, fetched);
  if ((await SetVipPlanList(JSON.stringify(joined))) !== 0) return undefined;
  GlobalState.storageVipPlanJson = joined;
  GlobalState.storageVipPlanStr = 'read from server';
  return joined;
}
