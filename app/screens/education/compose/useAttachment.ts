import type { CancelToken } from 'axios';
import { useState } from 'react';
import { getFileObj, type PickedFile } from '@/components/documents/fileRecord';
import { chooseDocument, pickFile } from '@/components/documents/pickFile';
import { useWindowSize } from '@/components/useWindowSize';
import { isIOS } from '@/core/device';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { ask, isOk } from '@/core/requests/ask';
import { useNewest } from '@/core/requests/useNewest';
import { put } from '@/core/store/put';
import { uploadMediaPEM } from '@/services/education';
import type { ReplyWith } from '@/services/request';
import { sendFileToS3 } from '@/services/upload';
import { sayFailed } from '../messages';
import { SET_SELECTED_MEDIA } from '../shareSlice';
import { askForCamera, mayRecord } from './microphone';
import { mediaRecord, storedName, storedSize, uploadFormRequest } from './shareRequest';

const FILE_KINDS = ['audio/*', 'image/*', 'video/*', 'application/pdf'];

/** The reply that issued the form, with the address at which storage has put the file. */
async function store(
  picked: PickedFile,
  cancelToken?: CancelToken,
): Promise<ReplyWith<{ location?: string }>> {
  const file = getFileObj(picked);
  const reply = await uploadMediaPEM(
    uploadFormRequest(file, isIOS ? storedSize(file) : picked.size),
  );
  if (!isOk(reply)) return reply;
  const local = { name: storedName(file), type: file.type, uri: file.uri ?? '' };
  const { headers } = await sendFileToS3(reply.response.main_content, local, cancelToken);
  return { statusCode: 200, location: headers.location };
}

/** The one file of a post: choosing or recording it, and bringing it into storage. */
export function useAttachment(navigation: AppNavigation) {
  const { screenWidth, screenHeight } = useWindowSize();
  const [sheet, setSheet] = useState<'record' | 'file'>();
  /** Kept for another try: a recording can't be picked again. */
  const [failed, setFailed] = useState<{ name: string; retry: () => void }>();
  // A file that arrives after the screen was left would land in the post of some other patient.
  const uploads = useNewest();

  async function uploadMediaToServer(picked: PickedFile, isRecording: boolean): Promise<void> {
    setFailed(undefined);
    const answer = await ask((cancelToken) => store(picked, cancelToken), {
      loader: 'busy',
      newest: uploads,
      say: false,
      accept: (reply) => Boolean(reply.location),
    });
    const file = getFileObj(picked);
    if (answer.ok)
      return put(SET_SELECTED_MEDIA, mediaRecord(file, answer.reply.location!, isRecording));
    if (answer.overtaken) return;
    sayFailed(answer);
    setFailed({ name: file.name, retry: () => void uploadMediaToServer(picked, isRecording) });
  }

  async function upload(picking: Promise<PickedFile | null>): Promise<void> {
    const picked = await picking.catch(() => null);
    if (!picked) return;
    setSheet(undefined);
    await uploadMediaToServer(picked, false);
  }

  const uploadMediaDocument = () => void upload(chooseDocument(FILE_KINDS));

  return {
    sheet,
    failed,
    closeSheet: () => setSheet(undefined),
    uploadMediaDocument,
    uploadMediaGallery: () =>
      void upload(
        pickFile('Gallery', { width: screenWidth, height: screenHeight }, { quality: 0.7 }),
      ),
    /** The document picker of iOS doesn't reach the photos. */
    chooseFile: () => (isIOS ? setSheet('file') : uploadMediaDocument()),
    checkAudioPermissionsAndOpenRecord: async () => {
      if (await mayRecord()) setSheet('record');
    },
    showRecordingModal: async (isAudio: boolean) => {
      setSheet(undefined);
      if (!isAudio) await askForCamera();
      openRoute(navigation, 'MediaRecorderPEM', {
        isAudio,
        uploadMedia: (file) => void uploadMediaToServer(file, true),
      });
    },
  };
}
