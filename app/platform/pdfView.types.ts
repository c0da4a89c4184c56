import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface PdfViewProps {
  /** An address, a file's path or a "data:application/pdf;base64," text. */
  source: string;
  style?: StyleProp<ViewStyle>;
  onLoad?: () => void;
  onError?: () => void;
}

export interface PdfViewFeature {
  /** The whole document, fitted to the width. */
  PdfView: ComponentType<PdfViewProps>;
}
