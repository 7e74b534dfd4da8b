import {type ComponentType, useEffect, useState} from 'react';

/** What stands in a component's place until it is there, drawn with the component's own properties. */
export type WaitingProps = {failed: boolean; retry: () => void};

/**
 * A component whose code loads when it is first drawn, or before with `preload`.
 * React's own `lazy` would hold the loaded content back for 300 ms. `swap` puts the component into its place.
 */
export function loadLater<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Waiting: ComponentType<Props & WaitingProps>,
  swap = (change: () => void) => change(),
) {
  let Loaded: ComponentType<Props> | undefined;
  let loading: Promise<void> | undefined;

  function preload() {
    loading ??= load().then(
      component => {
        Loaded = component;
      },
      error => {
        loading = undefined;
        throw error;
      },
    );
    return loading;
  }

  function Later(props: Props) {
    const [state, setState] = useState<'waiting' | 'failed' | 'there'>(Loaded ? 'there' : 'waiting');
    const open = () => {
      setState('waiting');
      preload().then(
        () => swap(() => setState('there')),
        () => setState('failed'),
      );
    };
    const Component = state === 'waiting' ? undefined : Loaded;
    useEffect(() => {
      if (!Component) open();
    }, []);
    return Component ? (
      <Component {...props} />
    ) : (
      <Waiting {...props} failed={state === 'failed'} retry={open} />
    );
  }

  return Object.assign(Later, {preload});
}
