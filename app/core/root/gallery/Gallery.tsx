import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen } from '@/components/Screen';
import { useWindowSize } from '@/components/useWindowSize';
import { Buttons } from './Buttons';
import { Choices } from './Choices';
import { DocumentsGallery, type Opened, OpenedDocuments } from './DocumentsGallery';
import { FormGallery } from './FormGallery';
import { AppointmentCard, Avatars, Badges, Headers } from './Frames';
import { Inputs } from './Inputs';
import { Dialog, Sheets, Snackbars } from './Messages';
import { States } from './States';

/** Every shared control in every state. */
export function Gallery() {
  const { isTablet } = useWindowSize();
  const [documents, setDocuments] = useState<Opened | null>(null);
  const [hasDialog, setHasDialog] = useState(false);
  return (
    <View style={styles.screen}>
      <Screen variant="scroll" style={[styles.page, isTablet && styles.columns]}>
        <View style={isTablet && styles.column}>
          <Buttons />
          <Choices />
          <Snackbars />
          <Sheets onDialog={() => setHasDialog(true)} />
          <Inputs />
          <Badges />
          <AppointmentCard />
        </View>
        <View style={isTablet && styles.column}>
          <FormGallery />
          <DocumentsGallery onOpen={setDocuments} />
          <Headers />
          <Avatars />
          <States />
        </View>
      </Screen>
      {documents && (
        <OpenedDocuments key={documents} opened={documents} close={() => setDocuments(null)} />
      )}
      {hasDialog && <Dialog close={() => setHasDialog(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  page: { padding: 16 },
  columns: { flexDirection: 'row', gap: 20, padding: 24 },
  column: { flex: 1 },
});
