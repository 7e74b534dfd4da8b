import {eventFile} from './eventFile';
import {cacheFolder, writeText} from './files';
import {shareFile} from './share';

/** A browser hands the event over as a file that calendars open. */
export async function offerEvent(title: string, at: Date): Promise<void> {
  const path = `${cacheFolder}/${title.replace(/[\\/:*?"<>|]/g, ' ')}.ics`;
  await writeText(path, eventFile(title, at));
  await shareFile(path, title);
}
