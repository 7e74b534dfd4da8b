/** What is wrong with a text or a control, and with how many like it. */
export type Fault = {
  kind: 'cut off' | 'covered' | 'overlapping' | "can't be touched" | 'small to touch';
  name: string;
  count: number;
  /** Of the area that takes the touch. */
  width?: number;
  height?: number;
};

/** Runs in the page: which texts are cut off or lie over others, and which controls can't be touched. */
export function findFaults(): Fault[] {
  // Less GAP, this reports a control whose smaller side takes touches over fewer than 40 points.
  const TOUCH = 44;
  /** Between two neighbours. */
  const GAP = 4;
  const CONTROLS =
    '[role=button],[role=link],[role=checkbox],[role=radio],[role=switch],[role=tab],[role=combobox],[role=option],[role=slider],input,textarea,a[href]';
  type Box = {left: number; top: number; right: number; bottom: number};
  type Seen = {text: string; element: Element; box: Box};

  const faults = new Map<string, Fault>();
  /** Cells of a table have the same style and count as one. */
  function tell(
    kind: Fault['kind'],
    {className}: Element,
    name: string,
    size?: {width: number; height: number},
  ) {
    // The class stands for the look: three cut off cells of one class become one fault with a
    // count of 3, while the same cells being covered would be a second fault.
    const key = `${kind} ${className}`;
    // Name and size stay those of the first element found; later ones only raise the count.
    const fault = faults.get(key) ?? {kind, name, count: 0, ...size};
    faults.set(key, {...fault, count: fault.count + 1});
  }
  const quote = (text: string) => {
    const short = text.replace(/\s+/g, ' ').trim();
    // 24 characters stay whole; 30 become the first 23 and an ellipsis.
    return `"${short.length > 24 ? `${short.slice(0, 23)}…` : short}"`;
  };
  const isSeen = (element: Element) =>
    element.checkVisibility({opacityProperty: true, visibilityProperty: true}) &&
    !element.closest('[aria-hidden=true]');

  /** The last opened dialog covers all others and the screen. */
  const front =
    [...document.querySelectorAll('[aria-modal=true],dialog[open]')].filter(isSeen).at(-1) ?? document.body;

  /** The points by which a box is cut off around it, or null when it can be scrolled into sight. */
  function cutOf(element: Element, {left, right, top, bottom}: Box): number | null {
    // Negative while the box lies within the window. In a window 400 wide, a right edge at 410
    // gives 10.
    let cut = Math.max(-left, right - innerWidth, -top, bottom - innerHeight);
    const isFixed = (of: Element) => getComputedStyle(of).position === 'fixed';
    let around: Element | null = element;
    // Starts with the element itself, which may clip its own text. A fixed element is normally
    // placed by the window and not clipped by its parents, so the climb ends there.
    for (; around && around !== document.body; around = isFixed(around) ? null : around.parentElement) {
      const {overflowX, overflowY} = getComputedStyle(around);
      if (overflowX === 'visible' && overflowY === 'visible') continue;
      const edge = around.getBoundingClientRect();
      for (const [overflow, out] of [
        [overflowX, Math.max(edge.left - left, right - edge.right)],
        [overflowY, Math.max(edge.top - top, bottom - edge.bottom)],
      ] as const) {
        if (out <= 1) continue;
        // Scrolling wins over any cut found further in, because the whole answer becomes null.
        if (/auto|scroll/.test(overflow)) return null;
        cut = Math.max(cut, out);
      }
    }
    return cut;
  }

  // Labels that let touches through must be found by `elementFromPoint`, too.
  const touchAll = document.createElement('style');
  // `elementFromPoint` passes over elements without pointer events. The rule is taken out again
  // before the controls are probed, since there a touch has to go where it really would.
  touchAll.textContent = '* {pointer-events: auto !important}';
  document.head.append(touchAll);

  const texts: Seen[] = [];
  const walker = document.createTreeWalker(front, NodeFilter.SHOW_TEXT);
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    const text = node.nodeValue ?? '';
    const element = node.parentElement!;
    // Icons are letters of private ranges.
    if (!/[^\s\p{Co}]/u.test(text) || !isSeen(element) || /STYLE|SCRIPT|TITLE/i.test(element.tagName))
      continue;
    const range = document.createRange();
    // A wrapped text gives one rectangle for each of its lines, and each is judged by itself.
    range.selectNodeContents(node);
    const size = Number.parseFloat(getComputedStyle(element).fontSize);
    for (const {left, right, top, bottom} of range.getClientRects()) {
      // The letters themselves are lower than the line that the font reserves.
      const middle = (top + bottom) / 2;
      const box = {left, right, top: middle - 0.4 * size, bottom: middle + 0.4 * size};
      const cut = cutOf(element, box);
      // Leaves out the remaining lines of this text node as well.
      if (cut === null) break;
      if (cut > 1) {
        tell('cut off', element, quote(text));
        continue;
      }
      const above = document.elementFromPoint((left + right) / 2, middle);
      // Parents and children of the element are no cover: the point often hits a wrapper or a
      // nested part of the same label.
      const isUnder = above && !element.contains(above) && !above.contains(element);
      if (isUnder && getComputedStyle(above).backgroundColor !== 'rgba(0, 0, 0, 0)') {
        tell('covered', element, quote(text));
      } else {
        texts.push({text, element, box});
      }
    }
  }

  // The inner loop below relies on this order to stop early. For a box that ends at 123, it stops
  // at the first line whose top is at 121 or more.
  texts.sort((a, b) => a.box.top - b.box.top);
  for (const [place, {text, element, box}] of texts.entries()) {
    for (let next = place + 1; next < texts.length && texts[next].box.top < box.bottom - 2; next++) {
      const other = texts[next];
      const width = Math.min(box.right, other.box.right) - Math.max(box.left, other.box.left);
      // Lines and pieces of text within one element may touch each other; two points of shared
      // width are let pass between different ones.
      if (width > 2 && other.element !== element) {
        tell('overlapping', element, `${quote(text)} and ${quote(other.text)}`);
      }
    }
  }
  touchAll.remove();

  /** Phones also take touches at the edges of a control, as far as it asks for it. */
  function slopOf(element: Element): Box {
    type Node = {memoizedProps?: {hitSlop?: number | Partial<Box>}; return: Node | null; stateNode: unknown};
    // React keeps its own node on the DOM element under a key with a random ending, so it is
    // looked up by the beginning.
    const key = Object.keys(element).find(name => name.startsWith('__reactFiber'));
    let node = key ? (element as unknown as Record<string, Node>)[key] : null;
    // Components between the control and its DOM parent have no element as their `stateNode`, so
    // their props are still the control's. The next DOM element ends the climb, and a parent's
    // slop isn't counted.
    for (; node && (!(node.stateNode instanceof Element) || node.stateNode === element); node = node.return) {
      const slop = node.memoizedProps?.hitSlop;
      if (typeof slop === 'number') return {left: slop, top: slop, right: slop, bottom: slop};
      // Sides that aren't given count as 0.
      if (slop) return {left: 0, top: 0, right: 0, bottom: 0, ...slop};
    }
    return {left: 0, top: 0, right: 0, bottom: 0};
  }

  for (const control of front.querySelectorAll(CONTROLS)) {
    if (
      !isSeen(control) ||
      (control instanceof HTMLInputElement && control.readOnly) ||
      control.ariaDisabled === 'true' ||
      control.matches(':disabled')
    )
      continue;
    const box = control.getBoundingClientRect();
    const field =
      control instanceof HTMLInputElement || control instanceof HTMLTextAreaElement ? control : null;
    const name = quote(
      control.ariaLabel ||
        field?.placeholder ||
        field?.value ||
        control.textContent ||
        control.role ||
        control.tagName,
    );
    const cut = cutOf(control, box);
    // A control that can be scrolled into sight is skipped altogether, as its middle may lie
    // outside the window now.
    if (cut === null) continue;
    if (cut > 2) tell('cut off', control, name);
    // The text of a field is no text node, so the walk above can't see that it is longer than the
    // field.
    if (field && field.scrollWidth > field.clientWidth + 1) tell('cut off', control, `the text in ${name}`);
    const x = (box.left + box.right) / 2;
    const y = (box.top + box.bottom) / 2;
    const takes = (atX: number, atY: number) => {
      // The nearest control around the hit must be this one, so a button nested in it keeps its
      // touches for itself. A hit on a parent counts as reaching the control.
      const hit = document.elementFromPoint(atX, atY);
      return !!hit && (hit.closest(CONTROLS) === control || hit.contains(control));
    };
    if (!takes(x, y)) {
      tell("can't be touched", control, name);
      continue;
    }
    // Walks from the middle in steps of one point, at most 44 each way. A control from 100 to 130
    // has its middle at 115 and gives 15 to the left and 14 to the right, with the middle itself
    // 30.
    const reach = (stepX: number, stepY: number) => {
      let steps = 0;
      while (steps < TOUCH && takes(x + stepX * (steps + 1), y + stepY * (steps + 1))) steps++;
      return steps;
    };
    const slop = slopOf(control);
    // Steps beyond the edge may land on a parent, which `takes` accepts, so the count is held to
    // the size of the box before the slop is added.
    const inside = (length: number, whole: number) => Math.min(length, Math.ceil(whole));
    const width = inside(reach(-1, 0) + reach(1, 0) + 1, box.width) + (slop.left ?? 0) + (slop.right ?? 0);
    const height = inside(reach(0, -1) + reach(0, 1) + 1, box.height) + (slop.top ?? 0) + (slop.bottom ?? 0);
    // A width of 30 with a slop of 5 on both sides makes 40 and passes; 39 is reported, however
    // high the control is.
    if (Math.min(width, height) < TOUCH - GAP) tell('small to touch', control, name, {width, height});
  }

  return [...faults.values()];
}
