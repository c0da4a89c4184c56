import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { addressOfFile } from './files.web';
import type { PdfViewProps } from './pdfView.types';

/** The browser draws the document itself. */
export function PdfView({ source, style, onLoad, onError }: PdfViewProps) {
  const [address, setAddress] = useState<string>();
  const reportLoad = useEffectEvent(() => onLoad?.());
  const reportError = useEffectEvent(() => onError?.());

  useEffect(() => {
    let isOver = false;
    let opened: string | undefined;
    async function open() {
      const answer = await fetch(addressOfFile(source));
      if (!answer.ok) throw new Error('The document could not be read');
      // The type is set here: whatever came, it never runs as a page.
      const document = new Blob([await answer.arrayBuffer()], { type: 'application/pdf' });
      if (isOver) return;
      opened = URL.createObjectURL(document);
      setAddress(opened);
      // A frame with a PDF doesn't tell in every browser that it has loaded.
      reportLoad();
    }
    open().catch(() => {
      if (!isOver) reportError();
    });
    return () => {
      isOver = true;
      if (opened) URL.revokeObjectURL(opened);
      setAddress(undefined);
    };
  }, [source]);

  return (
    <View style={style}>
      {address && (
        <iframe
          title="Document"
          src={`${address}#toolbar=0&view=FitH`}
          style={{ width: '100%', height: '100%', border: 0 }}
        />
      )}
    </View>
  );
}
