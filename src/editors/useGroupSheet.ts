import {useEffect, useMemo, useRef, useState} from 'react';
import {showMessage} from '@/platform/message';
import {findGroup, offeredGroups, paceModeOf} from '@/records/RunDataUtil';
import {forGroup, lacking} from '@/records/workout';
import {GlobalState} from '@/shell/GlobalState';
import {DEFAULT_paceDataMarathon} from '@/shell/presets/marathonGroups';
import type {PaceGroup, PlanItem} from '@/types/plan';
import {closeSwipedRow} from '@/ui/SwipeRow';
import type {EditorParams} from './params';
import {editRow, openedRows, openSheet, replaceRows, type Sheet, toSavedRow} from './rows';
import {useSheet} from './useSheet';

/** Those in which the running group trains, whichever the runner follows. */
const EVENT_GROUPS = DEFAULT_paceDataMarathon.filter(({name}) =>
  ['245', '250', '300', '315', '330', '345', '400'].includes(String(name)),
);

/**
 * The rows of a workout for the chosen group. What a row has for some groups counts when it comes in, when a group is
 * chosen and when the row is adjusted; what is typed afterwards stands.
 */
export function useGroupSheet({paceData, colorNameE, planList = [], ...params}: EditorParams) {
  const paceMode = paceModeOf(params.paceMode, colorNameE);
  const offered = params.from === 'ENTRY' && paceMode === 'MARATHON' ? EVENT_GROUPS : offeredGroups(paceMode);
  const midRun = params.fromScreen === 'RUN';
  const ownCode = () => GlobalState.config.myPaceData.colorNameE;
  const [isOwn] = useState(!colorNameE || colorNameE === ownCode());
  /** The runner's own group follows a target that is set meanwhile. */
  const openedGroup = () => {
    const code = isOwn ? ownCode() : colorNameE;
    return paceData ?? offered.find(known => known.colorNameE === code) ?? findGroup(paceMode, code);
  };
  const [group, setGroup] = useState(openedGroup);
  const pacing = useMemo(() => ({paceMode, group}), [group]);

  /** Rows may come from the cloud when another group has been chosen since they were asked for. */
  const newest = useRef(group);
  const planned = (rows: readonly PlanItem[]) => forGroup(rows, {paceMode, group: newest.current});
  const open = (opened: PaceGroup) => {
    const rows = openedRows(planList, {midRun, hasNames: true});
    // Those of a run are as the runner left them.
    return openSheet(midRun ? rows : forGroup(rows, {paceMode, group: opened}));
  };
  const sheet = useSheet(() => open(group));
  const [{rows}, change] = sheet;
  /** The rows as they came, at the paces of the chosen group. */
  const given = useRef(rows);
  useEffect(() => {
    for (const text of lacking(rows)) showMessage(text);
  }, [group]);

  function follow(chosen: PaceGroup) {
    newest.current = chosen;
    setGroup(chosen);
  }

  function choose(chosen: PaceGroup) {
    closeSwipedRow();
    follow(chosen);
    const atItsPaces = (some: readonly PlanItem[]) =>
      forGroup(some, {paceMode, group: chosen}, params.canEditMinGroupNo);
    given.current = atItsPaces(given.current);
    change(before => replaceRows(before, atItsPaces(before.rows)));
  }

  function begin(opened: Sheet) {
    given.current = opened.rows;
    change(() => opened);
  }

  return {
    pacing,
    /** The groups to choose from, beside the runner's own. */
    offered,
    sheet,
    planned,
    choose,
    /** Colour groups have paces that the runner's own lacks. */
    chooseOwn() {
      if (paceMode === 'MARATHON') choose(GlobalState.config.myPaceData);
    },
    takeOver(others: readonly PlanItem[]) {
      closeSwipedRow();
      begin(openSheet(planned(openedRows(others, {hasNames: true}))));
    },
    /** Whether the runner changed the rows, whatever group they are for. */
    isEdited() {
      const [now, before] = [change(same => same)?.rows ?? [], given.current].map(some =>
        JSON.stringify(some.map(toSavedRow)),
      );
      return now !== before;
    },
    adjust(row: PlanItem) {
      change(before => editRow(before, row.key ?? 0, () => planned([row])[0]));
    },
    reload() {
      const opened = openedGroup();
      follow(opened);
      begin(open(opened));
    },
  };
}
