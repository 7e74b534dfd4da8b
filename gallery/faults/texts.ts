/*
 * Walks the text nodes of the front dialog or the body and judges them line by line. `look` stops
 * at a line's first fault, so only lines that are neither cut off nor covered reach `seen`, where
 * they are compared with each other. `window.sight` must be set in the page beforehand, as
 * `findFaults` does.
 */
import type {Box, Fault} from './sight';

/** Runs in the page: which texts are cut off, covered, or lie over others. */
export function findTextFaults(): Fault[] {
  const {isSeen, front, cutOf, quote, collect} = window.sight;
  const {tell, all} = collect();
  const seen: {text: string; element: Element; box: Box}[] = [];

  function look(text: string, element: Element, {left, right, top, bottom}: DOMRect) {
    // The letters themselves are lower than the line that the font reserves.
    const middle = (top + bottom) / 2;
    const size = Number.parseFloat(getComputedStyle(element).fontSize);
    // With a font of 20 in a line from 100 to 130, the box runs from 107 to 123.
    const box = {left, right, top: middle - 0.4 * size, bottom: middle + 0.4 * size};
    const cut = cutOf(element, box);
    if (cut === null) return;
    if (cut > 1) return tell('cut off', element, quote(text));

    const above = document.elementFromPoint((left + right) / 2, middle);
    const isUnder = above && !element.contains(above) && !above.contains(element);
    // A see-through element on top leaves the text readable, so it doesn't count as cover.
    if (isUnder && getComputedStyle(above).backgroundColor !== 'rgba(0, 0, 0, 0)') {
      return tell('covered', element, quote(text));
    }
    seen.push({text, element, box});
  }

  // Labels that let touches through must be found by `elementFromPoint`, too.
  const touchAll = document.createElement('style');
  touchAll.textContent = '* {pointer-events: auto !important}';
  document.head.append(touchAll);
  const walker = document.createTreeWalker(front(), NodeFilter.SHOW_TEXT);
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    const text = node.nodeValue ?? '';
    const element = node.parentElement;
    // Icons are letters of private ranges.
    const isText = /[^\s\p{Co}]/u.test(text) && !element?.matches('style,script,title');
    if (!element || !isText || !isSeen(element)) continue;
    const range = document.createRange();
    range.selectNodeContents(node);
    for (const line of range.getClientRects()) look(text, element, line);
  }
  // The search for controls runs on the same page afterwards and needs the real way of touches.
  touchAll.remove();

  seen.sort((a, b) => a.box.top - b.box.top);
  for (const [place, {text, element, box}] of seen.entries()) {
    for (const other of seen.slice(place + 1)) {
      // Sorted by top, all later lines lie lower still, so none of them can overlap either.
      if (other.box.top >= box.bottom - 2) break;
      const width = Math.min(box.right, other.box.right) - Math.max(box.left, other.box.left);
      if (width > 2 && other.element !== element) {
        tell('overlapping', element, `${quote(text)} and ${quote(other.text)}`);
      }
    }
  }
  return all();
}
