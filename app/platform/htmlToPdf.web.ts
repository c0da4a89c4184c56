import { converter } from './converter';
import { keepFile, temporaryFolder } from './files.web';
import type { HtmlToPdf } from './htmlToPdf.types';

/** A browser on iOS takes the road of the application there. */
const isOnIOS = /iPhone|iPad/.test(globalThis.navigator?.userAgent ?? '');

/** A page can't print into a file: the local backend does it. */
export const ConvertHtmlToPDFModule: HtmlToPdf['ConvertHtmlToPDFModule'] = isOnIOS
  ? undefined
  : converter(async ({ html, width, height }, name) => {
      const answer = await fetch(`${process.env.EXPO_PUBLIC_LOCAL_BACKEND || ''}/print`, {
        method: 'POST',
        body: JSON.stringify({ html, width, height }),
      });
      if (!answer.ok) throw new Error('The document could not be printed');
      const path = `${temporaryFolder()}/${name}`;
      keepFile(path, await answer.arrayBuffer());
      return path;
    });
