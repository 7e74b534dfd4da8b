import {useEffect, useRef, useState} from 'react';
import {type Answer, explain, hasFailed} from '@/cloud';
import type {Period} from '@/cloud/clients/events';
import {showMessage} from '@/platform/message';
import {type PeriodChoice, settlePeriod, toPeriod} from './period';

/**
 * What the cloud has of a period. Another one is shown once its data is there; after a failure the old one stays, and the
 * newest choice wins.
 */
export function usePeriod<Data>(
  first: PeriodChoice,
  read: (period: Period) => Promise<Answer<Data>>,
  opened?: Data,
) {
  const [shown, setShown] = useState({period: first, data: opened});
  const [asked, setAsked] = useState<PeriodChoice>();
  const newest = useRef(0);

  async function choose(change: Partial<PeriodChoice>) {
    const period = settlePeriod({...(asked ?? shown.period), ...change});
    const turn = ++newest.current;
    setAsked(period);
    const answer = await read(toPeriod(period));
    if (turn !== newest.current) return;
    setAsked(undefined);
    if (answer.is === 'found') setShown({period, data: answer.value});
    else if (hasFailed(answer)) showMessage(`\r\n${explain(answer)}\r\n`);
  }
  useEffect(() => {
    if (opened === undefined) void choose({});
  }, []);

  return {period: asked ?? shown.period, data: shown.data, isLoading: asked !== undefined, choose};
}
