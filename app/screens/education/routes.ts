import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type {
  ArticleParams,
  ArticlePickerParams,
  CompleteListParams,
  ComposerParams,
  PatientPickerParams,
  PostParams,
  RecorderParams,
} from './params';
import type { SharedContentRecord } from './records';

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    PEMScreen: undefined;
    CompleteList: CompleteListParams;
    ArticleDetails: ArticleParams;
    AddNVRContent: ArticlePickerParams | undefined;
    AddShareContent: ComposerParams | undefined;
    AddPatientShareContent: PatientPickerParams | undefined;
    FeedDetailsScreen: PostParams;
    MediaRecorderPEM: RecorderParams;
    PEMPatientScreen: undefined;
    /** `fetchAll` reloads the patient's feed. */
    SavedContentsPatient: { fetchAll?: () => void } | undefined;
    FeedDetailsPatient: { item: SharedContentRecord };
  }
}

export const educationRoutes = {
  PEMScreen: screen(() => import('./PEMScreen'), 'PEMScreen'),
  CompleteList: screen(() => import('./CompleteList'), 'CompleteList'),
  ArticleDetails: screen(() => import('./ArticleDetails'), 'ArticleDetails'),
  AddNVRContent: screen(() => import('./AddNVRContent'), 'AddNVRContent'),
  AddShareContent: screen(() => import('./AddShareContent'), 'AddShareContent'),
  AddPatientShareContent: screen(
    () => import('./AddPatientShareContent'),
    'AddPatientShareContent',
  ),
  FeedDetailsScreen: screen(() => import('./FeedDetails'), 'FeedDetails'),
  MediaRecorderPEM: screen(() => import('./MediaRecorderPEM'), 'MediaRecorderPEM'),
  PEMPatientScreen: screen(() => import('./PEMPatientScreen'), 'PEMPatientScreen'),
  SavedContentsPatient: screen(() => import('./SavedContentsPatient'), 'SavedContentsPatient'),
  FeedDetailsPatient: screen(() => import('./FeedDetailsPatient'), 'FeedDetailsPatient'),
} satisfies FeatureRoutes;
