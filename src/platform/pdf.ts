import {printToFileAsync} from 'expo-print';
import {pathOf} from './fileAddress';
import {moveFile} from './files';
import {MARGIN, PAGE} from './pdfPage';

/** Writes a page of HTML as a PDF file. Answers false where the system takes care of the file itself. */
export async function makePdf(html: string, path: string): Promise<boolean> {
  // Android has no margins but those of the page itself.
  const page = `${html}<style>@page {margin: ${MARGIN}px}</style>`;
  const margins = {top: MARGIN, right: MARGIN, bottom: MARGIN, left: MARGIN};
  const {uri} = await printToFileAsync({html: page, ...PAGE, margins});
  await moveFile(pathOf(uri), path);
  return true;
}
