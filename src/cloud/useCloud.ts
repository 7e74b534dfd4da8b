import {useEffect, useState} from 'react';
import {useInFront} from '@/ui/useInFront';
import {openCloud} from '.';

/**
 * The cloud for what a screen reads. Its answers wait until the screen is in front; when it is closed its requests end, and
 * nothing that waits for them goes on. What must be finished all the same asks `cloud` itself.
 */
export function useCloud() {
  const inFront = useInFront();
  const [{client, ended}] = useState(() => {
    const ended = new AbortController();
    return {client: openCloud(ended.signal, inFront), ended};
  });
  useEffect(() => () => ended.abort(), []);
  return client;
}
