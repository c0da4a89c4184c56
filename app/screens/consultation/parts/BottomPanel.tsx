import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { Call } from '../call/Call';
import { writeEprescription } from '../call/prescribing';

/** What a tile lays over the call. */
export type Panel = 'documents' | 'files' | 'invite';

interface Props {
  call: Call;
  purpose: string;
  open: (panel: Panel) => void;
}

export function BottomPanel(props: Props) {
  const { call, open } = props;
  if (call.isDoctor) return <DoctorPanel {...props} />;
  if (call.role === 'receiver') return <ReceiverPanel choose={() => open('documents')} />;
  return (
    <View>
      <View style={styles.title}>
        <Text variant="secondary" accessibilityRole="header">
          Consultation Link & Documents
        </Text>
      </View>
      <View style={styles.tiles}>
        <Tile icon="account-plus-outline" label={'Invite\nMember'} onPress={() => open('invite')} />
        <Tile
          icon="file-upload-outline"
          label={'Upload\nDocuments'}
          onPress={() => open('documents')}
        />
        <View style={styles.tile} />
        <View style={styles.tile} />
      </View>
    </View>
  );
}

function DoctorPanel({ call, purpose, open }: Props) {
  const [section, setSection] = useState<'purpose' | 'prescription' | undefined>('prescription');
  const title = (name: typeof section, text: string) => (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={text}
      aria-expanded={section === name}
      style={[styles.title, name === 'prescription' && styles.line]}
      onPress={() => setSection(section === name ? undefined : name)}
    >
      <Text variant="secondary">{text}</Text>
      <Icon name={section === name ? 'minus' : 'plus'} size={20} />
    </Pressable>
  );
  const { navigation, params } = call;
  const shareContent = () =>
    navigation.push('AddNVRContent', {
      doNotNavigate: true,
      appointment: params,
      isDoctor: params.isDoctor,
      patient_id: params.appointment.patient_id,
      isFromConsultation: true,
    });
  const isNarrow = useWindowSize().screenWidth < 420;
  const showHistory = () =>
    navigation.push('CardComponentHistory', {
      appointment: call.state.appointment,
      first_name: params.appointment.patient_name ?? '',
    });

  return (
    <View>
      {title('purpose', 'Purpose of Consultation')}
      {section === 'purpose' && (
        <ScrollView style={styles.purpose} contentContainerStyle={styles.purposeText}>
          <Text>{purpose || 'NA'}</Text>
        </ScrollView>
      )}
      {title('prescription', 'Prescription & History')}
      {section === 'prescription' && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={[styles.tiles, isNarrow && styles.narrowTiles]}
        >
          <Tile
            icon="file-document-edit-outline"
            label={'Write\nE-Prescription'}
            onPress={() => writeEprescription(call)}
          />
          <Tile
            icon="file-upload-outline"
            label={'Upload\nPrescription'}
            onPress={() => open('documents')}
          />
          <Tile
            icon="book-open-variant-outline"
            label={`Share Patient\nEducation${isNarrow ? '\n' : ' '}Content`}
            onPress={shareContent}
          />
          <Tile
            icon="file-document-multiple-outline"
            label={'View\nFiles'}
            onPress={() => open('files')}
          />
          <Tile icon="history" label={'View\nHistory'} onPress={showHistory} />
        </ScrollView>
      )}
    </View>
  );
}

function ReceiverPanel({ choose }: { choose: () => void }) {
  return (
    <View style={styles.upload}>
      <Text variant="secondary" accessibilityRole="header">
        Upload Documents
      </Text>
      <Text>Upload any previous medical transcripts, test results,diagnostic reports.</Text>
      <View style={styles.choice}>
        <Button title="CHOOSE FILE" style={styles.choose} onPress={choose} />
        <Text variant="action" style={styles.warning}>
          MAX FILE SIZE : 20 MB
        </Text>
      </View>
    </View>
  );
}

function Tile({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label.replaceAll('\n', ' ')}
      style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
      onPress={onPress}
    >
      <View style={styles.picture}>
        <Icon name={icon} />
      </View>
      <Text variant="caption" style={styles.label}>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  title: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
  },
  line: { borderTopWidth: 1, borderTopColor: palette.whiteTwo },
  purpose: { height: 92, flexGrow: 0 },
  purposeText: { paddingHorizontal: 16, paddingBottom: 12 },
  tiles: { flexGrow: 1, flexDirection: 'row', paddingHorizontal: 12, paddingBottom: 12 },
  narrowTiles: { paddingHorizontal: 4 },
  tile: { flexGrow: 1, minWidth: 48, alignItems: 'center', gap: 4, paddingHorizontal: 2 },
  picture: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: palette.lightPrimary1,
  },
  label: { color: palette.navyTwo, textAlign: 'center' },
  pressed: { opacity: 0.6 },
  upload: { gap: 4, padding: 16 },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 16, marginTop: 8 },
  choose: { height: 44, paddingHorizontal: 24 },
  warning: { flexShrink: 1, color: palette.red2 },
});
