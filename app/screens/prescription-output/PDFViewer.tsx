import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { FileViewHeader } from '@/components/documents/FileViewHeader';
import { Icon } from '@/components/Icon';
import { ContentSpinner } from '@/components/lists/ContentSpinner';
import { FailedView } from '@/components/lists/FailedView';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { showSnackBar } from '@/core/notices/snackbar';
import { printIncomingFile } from '@/core/records/print';
import { palette } from '@/core/theme';
import { PdfView } from '@/platform/pdfView';
import { Pressable } from '@/platform/pressable';
import { downloadFileFromPreSignedUrl } from '@/services/downloads';
import { RoundButton } from './files/RoundButton';

interface Props {
  pdfUrl?: string;
  /** A PDF as Base64, shown when there is no address. */
  pdfBlob?: string;
  /** The dark bar with print, download and close. */
  showShareHeader?: boolean;
  /** The share button and the edit icon. */
  isShare?: boolean;
  isTeleconsult?: boolean;
  isInclinic?: boolean;
  /** No row at the bottom at all. */
  isFromPreview?: boolean;
  close?: () => void;
  shareBttnPressed?: () => void;
  editBttnPressed?: () => void;
}

/** One prescription on the whole screen. Its callers put it into a modal. */
export function PDFViewer(props: Props) {
  const { pdfUrl = '', pdfBlob, isShare, isTeleconsult, isInclinic } = props;
  const source = pdfUrl || `data:application/pdf;base64,${pdfBlob ?? ''}`;
  const close = () => props.close?.();
  const download = () =>
    downloadFileFromPreSignedUrl('prescription', 'pdf', pdfUrl).then(
      () => showSnackBar('File Downloaded Successfully', palette.successColor),
      () => showSnackBar('File not download', palette.lightRed),
    );

  return (
    <Screen backgroundColor={palette.white} withOutHeader>
      {isShare && isTeleconsult && (
        <View style={styles.titleRow}>
          <Text variant="title" accessibilityRole="header">
            Share Prescription
          </Text>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Close"
            style={styles.cross}
            onPress={close}
          >
            <Icon name="close" />
          </Pressable>
        </View>
      )}
      {props.showShareHeader && (
        <FileViewHeader
          name={isTeleconsult ? 'Preview Prescription' : 'Share Prescription'}
          onPrint={() => printIncomingFile(pdfUrl, true)}
          onDownload={download}
          onClose={close}
        />
      )}
      <Pages key={source} source={source} />
      {!props.isFromPreview && isShare && (
        <View style={styles.actions}>
          <Button
            title={isInclinic ? 'Share Prescription with patient' : 'Share Prescription'}
            style={[styles.share, { width: isInclinic ? 270 : 250 }]}
            onPress={() => props.shareBttnPressed?.()}
          />
          <RoundButton label="Edit" icon="pencil-outline" onPress={props.editBttnPressed} />
        </View>
      )}
    </Screen>
  );
}

function Pages({ source }: { source: string }) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  if (state === 'failed') {
    return (
      <FailedView
        title="This file could not be opened"
        style={styles.pages}
        onRetry={() => setState('loading')}
      />
    );
  }
  return (
    <View style={styles.pages}>
      {state === 'loading' && <ContentSpinner />}
      <PdfView
        source={source}
        style={StyleSheet.absoluteFill}
        onLoad={() => setState('shown')}
        onError={() => setState('failed')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  titleRow: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    paddingRight: 6,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
  },
  cross: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  pages: { flex: 1, justifyContent: 'center', backgroundColor: palette.appBackground },
  actions: {
    height: 80,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 8,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: palette.whiteTwo,
  },
  share: { height: 50, paddingHorizontal: 8 },
});
