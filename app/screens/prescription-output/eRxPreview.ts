import { ConvertHtmlToPDFModule } from '@/platform/htmlToPdf';
import { env } from '@/services/settings';
import { prescriptionDocument } from './document/frame';
import type { ErxPreviewData, Picture, PrintMargins } from './document/types';

/** The prescription's document, as this device and this environment print it. */
export function eRxPreview(
  data: ErxPreviewData,
  wfl?: Picture,
  bmiAge?: Picture,
  lenAge?: Picture,
  wfa?: Picture,
  hcAge?: Picture,
  muacAge?: Picture,
  qrCode?: Picture,
  signature?: Picture,
  footerImg?: Picture,
  headerImg?: Picture,
  hospitalLogo1?: Picture,
  hospitalLogo?: Picture,
  isMyClinic = false,
  customMarginsEnabled = false,
  customMarginDimensions?: PrintMargins | null,
  enableCustomHeader = false,
): string {
  const charts = { wfl, bmiAge, lenAge, wfa, hcAge, muacAge };
  return prescriptionDocument(
    data,
    { ...charts, qrCode, signature, footerImg, headerImg, hospitalLogo1, hospitalLogo },
    {
      isMyClinic,
      customMarginsEnabled,
      customMarginDimensions,
      enableCustomHeader,
      isPrintedByBackend: !ConvertHtmlToPDFModule,
      isSample: env.environment !== 'PROD' && env.environment !== 'MAINT',
    },
  );
}
