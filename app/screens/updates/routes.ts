import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type { ArticleParams, WebinarDetailsParams, WebinarParams } from './params';
import type { JournalTypeOption, MedType } from './records';
import type { LobbyItem } from './webinar/sections';

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    /** The side menu says this; the screen goes by the user's record. */
    DoctorMedshots: { isFromDoctorOnboard?: boolean } | undefined;
    MedUpdatesListing: { med_type: MedType; title: string };
    MedUpdatesSearch: { selectedJournalType?: JournalTypeOption } | undefined;
    NVRMedDetails: ArticleParams;
    WebinarScreen: undefined;
    MainWebinarDetails: WebinarDetailsParams;
    WebinarLobby: WebinarParams;
    WebinarLobbyDetails: { selecedItem: LobbyItem };
  }
}

export const updatesRoutes = {
  DoctorMedshots: screen(() => import('./NVRMedUpdates'), 'NVRMedUpdates'),
  MedUpdatesListing: screen(() => import('./MedUpdatesListing'), 'MedUpdatesListing'),
  MedUpdatesSearch: screen(() => import('./MedUpdatesSearch'), 'MedUpdatesSearch'),
  NVRMedDetails: screen(() => import('./NVRMedDetails'), 'NVRMedDetails'),
  WebinarScreen: screen(() => import('./WebinarScreen'), 'WebinarScreen'),
  MainWebinarDetails: screen(() => import('./MainWebinarDetails'), 'MainWebinarDetails'),
  WebinarLobby: screen(() => import('./WebinarLobby'), 'WebinarLobby'),
  WebinarLobbyDetails: screen(() => import('./WebinarLobbyDetails'), 'WebinarLobbyDetails'),
} satisfies FeatureRoutes;
