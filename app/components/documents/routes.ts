import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';

export const documentRoutes: FeatureRoutes = {
  FileViewer: screen(() => import('./Fileview'), 'Fileview'),
  CameraViewAndPreviewScreen: screen(
    () => import('./CameraViewAndPreview'),
    'CameraViewAndPreview',
  ),
};
