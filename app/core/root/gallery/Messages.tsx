import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '@/components/Button';
import { TextField } from '@/components/form/TextField';
import { BottomDrawer } from '@/components/modals/BottomDrawer';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { DynamicCrossKeyboardModal } from '@/components/modals/DynamicCrossKeyboardModal';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { ModalWithCrossButon } from '@/components/modals/ModalWithCrossButon';
import { SlideUpAlert } from '@/components/modals/SlideUpAlert';
import { SystemModal } from '@/components/modals/SystemModal';
import { SnackbarView } from '@/components/notices/SnackbarView';
import { Text } from '@/components/Text';
import { emptyFunction, showSnackBar } from '@/core/notices/snackbar';
import type { ToastHandle } from '@/core/notices/toast';
import { palette, typography } from '@/core/theme';
import { Section } from './Section';

const okay = { text: 'Okay', onPress: emptyFunction };

export function Snackbars() {
  return (
    <Section title="Snackbars">
      <SnackbarView message={{ text: 'Address copied' }} />
      <SnackbarView
        message={{
          text: 'Marked As No Show Successfully',
          backgroundColor: palette.successColor,
          action: okay,
        }}
      />
      <SnackbarView
        message={{
          text: 'Slot is no longer available',
          backgroundColor: palette.lightRed,
          action: okay,
        }}
      />
      <SnackbarView message={{ text: 'Unable To Log In', backgroundColor: palette.red2 }} />
      <Button
        variant="secondary"
        title="Show one"
        onPress={() => showSnackBar('Marked As No Show Successfully', palette.successColor, true)}
      />
    </Section>
  );
}

const sheets = ['Sheet', 'Sheet with inputs', 'Information sheet', 'Full sheet', 'Drawer'] as const;

export function Sheets({ onDialog }: { onDialog: () => void }) {
  const [open, setOpen] = useState<(typeof sheets)[number] | null>(null);
  const toast = useRef<ToastHandle>(null);
  const close = () => setOpen(null);
  const { height } = useWindowDimensions();
  return (
    <Section title="Dialogs and sheets">
      <View style={styles.buttons}>
        <Button variant="secondary" title="Dialog" style={styles.button} onPress={onDialog} />
        {sheets.map((name) => (
          <Button
            key={name}
            variant="secondary"
            title={name}
            style={styles.button}
            onPress={() => setOpen(name)}
          />
        ))}
      </View>
      <DynamicCrossModal isModalwithCloseButton={open === 'Sheet'} onClose={close} ToastRef={toast}>
        <Text accessibilityRole="header" style={styles.title}>
          Appointments Details
        </Text>
        <Text>The panel is as high as its content.</Text>
        <View style={styles.sheetButtons}>
          <Button title="Toast" onPress={() => toast.current?.show('Transaction id copied')} />
          <Button
            variant="secondary"
            title="Snackbar"
            onPress={() => showSnackBar('Address copied')}
          />
        </View>
      </DynamicCrossModal>
      <DynamicCrossKeyboardModal
        visible={open === 'Sheet with inputs'}
        onClose={close}
        footer={<Button title="Save" onPress={close} />}
      >
        <Text accessibilityRole="header" style={styles.title}>
          Edit Room
        </Text>
        <TextField label="Room No" />
      </DynamicCrossKeyboardModal>
      {open === 'Information sheet' && (
        <SlideUpAlert
          headingText="Completed"
          subHeadingText="What this list holds"
          boldtext="All the completed appointments will be displayed here."
          close={close}
        />
      )}
      <ModalWithCrossButon
        isModalwithCloseButton={open === 'Full sheet'}
        onClose={close}
        onRequestClose={close}
      >
        <Text accessibilityRole="header" style={[styles.title, styles.fullTitle]}>
          A sheet of full height
        </Text>
      </ModalWithCrossButon>
      <SystemModal visible={open === 'Drawer'} onRequestClose={close}>
        <View style={styles.dim}>
          {/* It works its resting places out once: a turned device gets a new one. */}
          <BottomDrawer
            key={height}
            containerHeight={Math.min(420, height - 44)}
            startUp={false}
            downDisplay={120}
            onCollapsed={close}
          >
            <View style={styles.handle} />
            <Text accessibilityRole="header" style={[styles.title, styles.fullTitle]}>
              Drag me up or down
            </Text>
          </BottomDrawer>
        </View>
      </SystemModal>
    </Section>
  );
}

export function Dialog({ close }: { close: () => void }) {
  return (
    <ConfirmationAlertModal
      imageIcon="account-off-outline"
      title="Mark No Show"
      containt="This appointment will be removed from your calendar and will appear as no-show in your appointment history"
      positiveBtnTitle="Confirm"
      positiveAction={close}
      negativeBtnTitle="Cancel"
      negativeAction={close}
    />
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: { height: 40 },
  title: { marginBottom: 8, fontSize: 20, fontFamily: typography.secondary },
  fullTitle: { margin: 25 },
  sheetButtons: { gap: 12, marginTop: 24 },
  dim: { flex: 1, backgroundColor: palette.semiTransparent1 },
  handle: {
    width: 40,
    height: 4,
    marginTop: 12,
    alignSelf: 'center',
    borderRadius: 2,
    backgroundColor: palette.warmGrey10,
  },
});
