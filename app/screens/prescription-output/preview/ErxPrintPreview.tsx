import { useMemo, useState } from 'react';
import { parseBoolean } from '@/core/text';
import { ConvertHtmlToPDFModule } from '@/platform/htmlToPdf';
import { type DocumentPieces, pageToShow } from '../document/layout';
import { BackendRoad } from './BackendRoad';
import { DeviceRoad } from './DeviceRoad';
import type { RoadProps } from './road';

type Props = Omit<RoadProps, 'page' | 'mainContent'> & Required<DocumentPieces>;

/** The document as it will print, above the bar that makes its PDF. */
export function ErxPrintPreview({ header, footer, ...props }: Props) {
  const { mainContent, preview } = props;
  const profile = preview.record.doctor_profile_details;
  const showHeaderFooter = !parseBoolean(profile?.custom_margins_enabled);
  const page = useMemo(
    () => pageToShow({ header, mainContent, footer }, showHeaderFooter),
    [header, mainContent, footer, showHeaderFooter],
  );
  // Nothing that was made of one document outlives it.
  const [shown, setShown] = useState({ page, count: 0 });
  if (shown.page !== page) setShown({ page, count: shown.count + 1 });

  return ConvertHtmlToPDFModule ? (
    <DeviceRoad key={shown.count} {...props} page={page} converter={ConvertHtmlToPDFModule} />
  ) : (
    <BackendRoad key={shown.count} {...props} page={page} />
  );
}
