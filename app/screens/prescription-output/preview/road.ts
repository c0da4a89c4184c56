import type { Preview } from './requests';

/** What either road to the PDF is given. It is drawn anew for every other document. */
export interface RoadProps {
  /** The laid-out document, and the same as a view loads it. */
  mainContent: string;
  page: string;
  preview: Preview;
  langCode: string;
  onShare: () => void;
  onLeave: () => void;
}
