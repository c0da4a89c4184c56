import Pdf from 'react-native-pdf';
import type { PdfViewProps } from './pdfView.types';

const FIT_WIDTH = 0;

export function PdfView({ source, style, onLoad, onError }: PdfViewProps) {
  return (
    <Pdf
      source={{ uri: source, cache: true }}
      fitPolicy={FIT_WIDTH}
      trustAllCerts={false}
      style={style}
      onLoadComplete={onLoad && (() => onLoad())}
      onError={onError}
    />
  );
}
