import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type { PickedPhoto } from '@/platform/photos.types';
import type { FileObj } from './fileRecord';

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    FileViewer: {
      /** A link or a local file; not given for Base64 content. */
      incomingURL?: string;
      incomingType?: string;
      incomingFileName?: string;
      /** Looked at before it is uploaded. */
      isPreview?: boolean;
      /** The record to upload, or with `isBase64` a PDF's content. */
      fileData?: FileObj | string;
      isBase64?: boolean;
      appointment_id?: string;
      isDoctor?: boolean;
      doctorId?: string;
      isReceiver?: boolean;
      prescriptionsAlreadyShared?: boolean;
      refreshMyCard?: () => void;
    };
    CameraViewAndPreviewScreen: { onSubmit: (photo: PickedPhoto) => void };
  }
}

export const documentRoutes = {
  FileViewer: screen(() => import('./Fileview'), 'Fileview'),
  CameraViewAndPreviewScreen: screen(
    () => import('./CameraViewAndPreview'),
    'CameraViewAndPreview',
  ),
} satisfies FeatureRoutes;
