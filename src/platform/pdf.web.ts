import {MARGIN, PAGE} from './pdfPage';

// On other paper a browser makes the whole page smaller.
const SIZE = `<style>@page {size: ${PAGE.width}px ${PAGE.height}px; margin: ${MARGIN}px}</style>`;

/** A browser prints, and saves as PDF whatever it prints. */
export async function makePdf(html: string, path: string): Promise<boolean> {
  const frame = document.createElement('iframe');
  frame.setAttribute('sandbox', 'allow-same-origin allow-modals');
  frame.style.cssText = 'position: fixed; width: 0; height: 0; border: 0';
  frame.srcdoc = html + SIZE;
  const loaded = new Promise(resolve => frame.addEventListener('load', resolve, {once: true}));
  document.body.append(frame);
  await loaded;

  const page = frame.contentWindow;
  if (!page) throw new Error('不能打印');
  // The browser's proposal for the file's name.
  page.document.title = path.slice(path.lastIndexOf('/') + 1).replace(/\.pdf$/, '');
  page.addEventListener('afterprint', () => setTimeout(() => frame.remove()));
  page.print();
  return false;
}
