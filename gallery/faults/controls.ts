import type {Box, Fault} from './sight';

/** Runs in the page: which buttons and fields are cut off, can't be touched, or only by a thin finger, or lie within others. */
export function findControlFaults(): Fault[] {
  const TOUCH = 44;
  /** Between two neighbours. */
  const GAP = 4;
  const ROLES = 'button link checkbox radio switch tab combobox option slider'.split(' ');
  const CONTROLS = [...ROLES.map(role => `[role=${role}]`), 'input', 'textarea', 'a[href]'].join();
  const OFF = '[aria-disabled=true],:disabled,:read-only:is(input,textarea)';

  const {isSeen, front, cutOf, quote, collect} = window.sight;
  const {tell, all} = collect();

  /** Phones also take touches beside a control, as far as it asks for it. */
  function slopOf(control: Element): Box {
    type Node = {memoizedProps?: {hitSlop?: number | Partial<Box>}; return: Node | null; stateNode: unknown};
    const key = Object.keys(control).find(name => name.startsWith('__reactFiber')) ?? '';
    let node: Node | null = (control as unknown as Record<string, Node>)[key] ?? null;
    const isOfControl = ({stateNode}: Node) => !(stateNode instanceof Element) || stateNode === control;
    for (; node && isOfControl(node); node = node.return) {
      const slop = node.memoizedProps?.hitSlop;
      if (typeof slop === 'number') return {left: slop, top: slop, right: slop, bottom: slop};
      if (slop) return {left: 0, top: 0, right: 0, bottom: 0, ...slop};
    }
    return {left: 0, top: 0, right: 0, bottom: 0};
  }

  /** The area around its middle in which a touch reaches the control; null when the middle is another's. */
  function touchedArea(control: Element, box: DOMRect) {
    const [x, y] = [(box.left + box.right) / 2, (box.top + box.bottom) / 2];
    const takes = (atX: number, atY: number) => {
      const hit = document.elementFromPoint(atX, atY);
      return hit !== null && (hit.closest(CONTROLS) === control || hit.contains(control));
    };
    if (!takes(x, y)) return null;
    const reach = (stepX: number, stepY: number) => {
      let steps = 0;
      while (steps < TOUCH && takes(x + stepX * (steps + 1), y + stepY * (steps + 1))) steps++;
      return steps;
    };
    const slop = slopOf(control);
    const width = Math.min(reach(-1, 0) + reach(1, 0) + 1, Math.ceil(box.width));
    const height = Math.min(reach(0, -1) + reach(0, 1) + 1, Math.ceil(box.height));
    return {width: width + slop.left + slop.right, height: height + slop.top + slop.bottom};
  }

  for (const control of front().querySelectorAll<HTMLInputElement>(CONTROLS)) {
    if (!isSeen(control) || control.matches(OFF)) continue;
    const box = control.getBoundingClientRect();
    const cut = cutOf(control, box);
    if (cut === null) continue;
    const {ariaLabel, placeholder, value, textContent, tagName} = control;
    const name = quote(ariaLabel || placeholder || value || textContent || tagName);
    if (cut > 2) tell('cut off', control, name);
    if (control.matches('input') && control.scrollWidth > control.clientWidth + 1) {
      tell('cut off', control, `the text in ${name}`);
    }
    // Screen readers take the outer one for all there is.
    if (control.parentElement?.closest('[tabindex="0"]')) tell('within another control', control, name);
    const area = touchedArea(control, box);
    if (!area) tell("can't be touched", control, name);
    else if (Math.min(area.width, area.height) < TOUCH - GAP) tell('small to touch', control, name, area);
  }
  return all();
}
