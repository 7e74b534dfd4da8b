import {useEffect, useState} from 'react';
import {openCloud} from '.';

/**
 * The cloud for what a screen reads. When the screen is closed its requests end, and nothing that waits for them goes on.
 * What must be finished all the same asks `cloud` itself.
 */
export function useCloud() {
  const [{client, ended}] = useState(() => {
    const ended = new AbortController();
    return {client: openCloud(ended.signal), ended};
  });
  useEffect(() => () => ended.abort(), []);
  return client;
}
