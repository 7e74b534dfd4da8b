/** What is wrong with a text or a control, and with how many like it. */
export type Fault = {
  kind:
    | 'error'
    | 'cut off'
    | 'covered'
    | 'overlapping'
    | "can't be touched"
    | 'small to touch'
    | 'within another control';
  name: string;
  count: number;
  /** Of the area that takes the touch. */
  width?: number;
  height?: number;
};

export type Box = {left: number; top: number; right: number; bottom: number};

declare global {
  interface Window {
    sight: ReturnType<typeof lookAround>;
  }
}

/** Runs in the page, where the searches for faults find it as `sight`. They can't import anything there. */
export function lookAround() {
  const isSeen = (element: Element) =>
    element.checkVisibility({opacityProperty: true, visibilityProperty: true}) &&
    !element.closest('[aria-hidden=true]');

  /** The last opened dialog covers all others and the screen. */
  const front = () =>
    [...document.querySelectorAll('[aria-modal=true],dialog[open]')].filter(isSeen).at(-1) ?? document.body;

  /** The points by which a box is cut off around it, or null when it can be scrolled into sight. */
  function cutOf(element: Element, {left, right, top, bottom}: Box): number | null {
    let cut = Math.max(-left, right - innerWidth, -top, bottom - innerHeight);
    const isFixed = (of: Element) => getComputedStyle(of).position === 'fixed';
    let around: Element | null = element;
    for (; around && around !== document.body; around = isFixed(around) ? null : around.parentElement) {
      const {overflowX, overflowY} = getComputedStyle(around);
      if (overflowX === 'visible' && overflowY === 'visible') continue;
      const edge = around.getBoundingClientRect();
      for (const [overflow, out] of [
        [overflowX, Math.max(edge.left - left, right - edge.right)],
        [overflowY, Math.max(edge.top - top, bottom - edge.bottom)],
      ] as const) {
        if (out <= 1) continue;
        if (/auto|scroll/.test(overflow)) return null;
        cut = Math.max(cut, out);
      }
    }
    return cut;
  }

  function quote(text: string) {
    const short = text.replace(/\s+/g, ' ').trim();
    return `"${short.length > 24 ? `${short.slice(0, 23)}…` : short}"`;
  }

  /** Cells of a table have the same style and count as one. */
  function collect() {
    const faults = new Map<string, Fault>();
    const tell = (
      kind: Fault['kind'],
      element: Element,
      name: string,
      size?: {width: number; height: number},
    ) => {
      const key = `${kind} ${element.getAttribute('class')}`;
      const fault = faults.get(key) ?? {kind, name, count: 0, ...size};
      faults.set(key, {...fault, count: fault.count + 1});
    };
    return {tell, all: () => [...faults.values()]};
  }

  return {isSeen, front, cutOf, quote, collect};
}
