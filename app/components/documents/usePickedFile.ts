import { useWindowSize } from '@/components/useWindowSize';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { callCloudwatchErro } from '@/core/requests/errorReport';
import { type FileObj, getFileObj, type PickedFile } from './fileRecord';
import { errorText, type FileSource, isTooLarge, pickFile, sayTooLarge } from './pickFile';

/** The drawer closes in between: its end must not take the message with it. */
const REFUSAL_DELAY_MS = 200;

const previewed = ['pdf', 'jpg', 'jpeg', 'png'];

interface Options {
  navigation: AppNavigation;
  /** Pictures and PDFs are looked at in the file viewer, which uploads them itself. */
  hasPreview: boolean;
  /** The drawer goes before the preview opens and before a refusal is shown. */
  closesFirst: boolean;
  close: () => void;
  /** What the viewer needs for the upload. */
  viewerParams: Record<string, unknown>;
  queue: (file: FileObj) => void;
}

/** Takes a file from the user and brings it into the preview or the queue. */
export function usePickedFile(options: Options) {
  const { navigation, hasPreview, closesFirst, close, viewerParams, queue } = options;
  const { screenHeight, screenWidth } = useWindowSize();

  function take(result: PickedFile | readonly PickedFile[]): void {
    try {
      const picked = [result].flat()[0] as PickedFile;
      if (isTooLarge(picked)) {
        setTimeout(() => {
          if (closesFirst) close();
          setTimeout(sayTooLarge, REFUSAL_DELAY_MS);
        }, REFUSAL_DELAY_MS);
        return;
      }
      const file = getFileObj(picked);
      const type = file.type.slice(file.type.indexOf('/') + 1).toLowerCase();
      if (!hasPreview || !previewed.includes(type)) {
        queue(file);
        return;
      }
      if (closesFirst) close();
      openRoute(navigation, 'FileViewer', {
        ...viewerParams,
        incomingURL: file.uri,
        incomingType: type,
        incomingFileName: file.name,
        fileData: file,
        isPreview: true,
      });
    } catch (error) {
      callCloudwatchErro(
        `Error to Upload PDF prescription ${errorText(error)}`,
        'pdf_prescription',
      );
    }
  }

  return async (source: FileSource) => {
    if (source === 'Camera' && hasPreview) {
      close();
      openRoute(navigation, 'CameraViewAndPreviewScreen', { onSubmit: take });
      return;
    }
    const picked = await pickFile(source, { width: screenWidth, height: screenHeight });
    if (picked) take(picked);
  };
}
