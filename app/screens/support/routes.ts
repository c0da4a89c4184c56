import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type { WebPageParams } from './pageRules';

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    CustomerHelpNSupport: undefined;
    CustomerHelpNSupportPatient: undefined;
    FAQScreen: undefined;
    PFAQScreen: undefined;
    InnerWebviewScreen: WebPageParams;
    CommonWebView: undefined;
    ZohoTicket: undefined;
    ZohoTicketPatient: undefined;
  }
}

export const supportRoutes = {
  CustomerHelpNSupport: screen(() => import('./CustomerHelpNSupport'), 'CustomerHelpNSupport'),
  CustomerHelpNSupportPatient: screen(
    () => import('./CustomerHelpNSupportPatient'),
    'CustomerHelpNSupportPatient',
  ),
  FAQScreen: screen(() => import('./FAQScreen'), 'FAQScreen'),
  PFAQScreen: screen(() => import('./PFAQScreen'), 'PFAQScreen'),
  InnerWebviewScreen: screen(() => import('./InnerWebview'), 'InnerWebview'),
  CommonWebView: screen(() => import('./CommonWebView'), 'CommonWebView'),
  ZohoTicket: screen(() => import('./ZohoTicket'), 'ZohoTicket'),
  ZohoTicketPatient: screen(() => import('./ZohoTicket'), 'ZohoTicketPatient'),
} satisfies FeatureRoutes;
