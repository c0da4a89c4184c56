import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Divider } from '@/components/Divider';
import { Fact } from '@/components/Fact';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { useAppSelector } from '@/core/store/hooks';
import { camalize } from '@/core/text';
import { dayFirst } from '@/core/time/dates';
import { TextAction } from '../parts/TextAction';
import type { PatientAccountDetails } from '../records';
import { DobForm, TextForm } from './CorrectionForms';
import type { Correction } from './corrections';

interface Props {
  record: PatientAccountDetails;
  isUhidManual: boolean;
  /** What is typed into each form that is open. */
  drafts: Correction;
  onDraft: (field: keyof Correction, text: string | undefined) => void;
  onCorrect: (correction: Correction) => void;
}

/** The patient's record. Name, UHID and date of birth are each corrected by themselves. */
export function DetailsTab({ record, isUhidManual, drafts, onDraft, onCorrect }: Props) {
  const { isMyClinic, selectedClinic } = useAppSelector((state) => state.ClinicModuleReducer);
  const givesUhids = useAppSelector((state) => state.DoctorApptReducer.patientUhidEnabled);
  const { patient_name: name, formatted_uhid: uhid, patient_dob: dob } = record;
  const showsUhid = !isMyClinic && Boolean(selectedClinic.clinic_id) && (givesUhids || uhid !== '');
  const mayEditUhid = givesUhids && (isUhidManual || !uhid);

  const form = (field: keyof Correction) => ({
    text: drafts[field] ?? '',
    onChange: (text: string) => onDraft(field, text),
    onCancel: () => onDraft(field, undefined),
    onSave: (value: string) => {
      onDraft(field, undefined);
      onCorrect({ [field]: value });
    },
  });

  return (
    <Card style={styles.card}>
      {!isMyClinic && (
        <>
          <Fact caption="Clinic Name" value={camalize(selectedClinic.clinic_name)} />
          <Divider />
        </>
      )}
      <Text variant="secondary" accessibilityRole="header" text="Personal Detail" />
      {drafts.patient_name === undefined ? (
        <Editable
          caption="Full Name"
          value={camalize(name)}
          onEdit={() => onDraft('patient_name', name)}
        />
      ) : (
        <TextForm
          {...form('patient_name')}
          title="Full Name"
          stored={name}
          note="Note: Patient name will not be updated in past completed records"
        />
      )}
      {showsUhid &&
        (drafts.formatted_uhid === undefined ? (
          <Editable
            caption="UHID"
            value={uhid || '-'}
            onEdit={mayEditUhid ? () => onDraft('formatted_uhid', uhid) : undefined}
          />
        ) : (
          <TextForm {...form('formatted_uhid')} title="UHID" stored={uhid} />
        ))}
      <View style={styles.row}>
        <Fact caption="Gender" value={record.patient_gender} style={styles.fill} />
        <Fact caption="Mobile Number" value={record.patient_phone} style={styles.fill} />
      </View>
      {dob ? (
        <Fact caption="DOB" value={dayFirst(dob).replaceAll('/', '-')} />
      ) : drafts.patient_dob === undefined ? (
        <Fact caption="DOB">
          <View style={styles.link}>
            <TextAction icon="plus" title="Add DOB" onPress={() => onDraft('patient_dob', '')} />
          </View>
        </Fact>
      ) : (
        <DobForm {...form('patient_dob')} />
      )}
      <Fact caption="Email Id" value={record.email || '-'} />
      <Fact caption="Address" value={record.patient_address || '-'} />
    </Card>
  );
}

function Editable(props: { caption: string; value: string; onEdit?: () => void }) {
  const { caption, value, onEdit } = props;
  return (
    <View style={styles.row}>
      <Fact caption={caption} style={styles.fill}>
        <Text variant="card" numberOfLines={1} text={value} />
      </Fact>
      {onEdit && (
        <IconButton
          icon="pencil-outline"
          label={`Edit ${caption}`}
          onPress={onEdit}
          style={styles.edit}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16, margin: 16, paddingTop: 16, paddingBottom: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  edit: { marginVertical: -5, marginRight: -10 },
  fill: { flex: 1 },
  link: { alignSelf: 'flex-start', marginVertical: -10 },
});
