/*
 * Collects who books on the patient's behalf: four text fields, one age proof and the consent to a
 * declaration. The shared `relationship` object owns all entered values; each edit goes back
 * through `change` as a patch of one form field. A picked file is first read into a record, which
 * the form keeps, while the pick itself stays in local state for the preview. Required marks
 * follow `demands`, and the error texts arrive ready from `relationship`.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { PickedFile } from '@/components/documents/fileRecord';
import { Checkbox } from '@/components/form/Checkbox';
import { ErrorLine } from '@/components/form/ErrorLine';
import { RequiredMark } from '@/components/form/RequiredMark';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { showSnackBar } from '@/core/notices/snackbar';
import { typedNumber } from '@/core/text';
import { palette } from '@/core/theme';
import { AttachedFile, ChooseFile } from '../parts/Attachments';
import { Field } from '../parts/Field';
import { Heading } from '../parts/Page';
import { pickAgeProof, readAgeProof } from './ageProof';
import type { Relationship } from './useRelationship';

const DECLARATION =
  'I hereby agree that I am an authorised caregiver caring a formal authorisation or a document establishing my relationship with the patient to represent the patient during telemedicine consultation. I have been verified by the patient in a previous in-person consult.';

/**
 * The form's plain string fields, so that `fieldOf` can patch them by name; the age proof is a
 * list and goes its own way.
 */
type TextField = 'patientPhone' | 'caregiverName' | 'caregiverEmail' | 'caregivergovtID';

/** Who it is that books for the patient. */
export function CaregiverSection({ relationship }: { relationship: Relationship }) {
  const { form, errors, demands, isEditable, change } = relationship;
  const { screenWidth: width, screenHeight: height } = useWindowSize();
  // The form's record has no path, so the thumbnail depends on this state. A proof already in the
  // form when the section mounts appears under its stored name, without a preview.
  const [picked, setPicked] = useState<PickedFile>();
  // The list holds at most one proof here, since `attach` replaces it whole. While there is one
  // the chooser is disabled; deleting it empties the list and enables the chooser again.
  const [proof] = form.caregiverageProof;
  const whose = form.registration_type === 2 ? 'HP' : 'Caregiver’s';

  // Without `isEditable` the handler is undefined. That locks only the text fields: the age proof
  // and the checkbox call `change` regardless.
  const fieldOf = (field: TextField) => ({
    value: form[field],
    error: errors[field],
    onChange: isEditable ? (text: string) => change({ [field]: text }) : undefined,
  });
  // Taken out of the JSX because its handler gets wrapped in `typedNumber`; the `&&` there keeps a
  // locked field's handler undefined.
  const phone = fieldOf('patientPhone');

  async function attach(file: PickedFile) {
    try {
      // Reading comes first: if it rejects, neither the form nor the preview has changed, and the
      // chooser stays enabled for another try.
      change({ caregiverageProof: [await readAgeProof(file)] });
      setPicked(file);
    } catch {
      showSnackBar('The file could not be read', palette.lightRed);
    }
  }

  return (
    <>
      <Heading text="Additional Information" />
      <Field
        title={`${whose} Phone No.`}
        {...phone}
        onChange={phone.onChange && typedNumber(phone.value, phone.onChange)}
        input={{ keyboardType: 'number-pad' }}
      />
      <Field
        title={`${whose} Name`}
        isRequired={demands.name}
        {...fieldOf('caregiverName')}
        input={{ autoCapitalize: 'words' }}
      />
      <Field
        title={`${whose} Email.`}
        {...fieldOf('caregiverEmail')}
        input={{ autoCapitalize: 'none' }}
      />
      <Field
        title={`${whose} Govt ID.`}
        isRequired={demands.papers}
        {...fieldOf('caregivergovtID')}
      />
      <Text>
        Caregiver’s Age Proof
        {demands.papers && <RequiredMark />}
      </Text>
      <ChooseFile
        disabled={proof !== undefined}
        pick={(source) => pickAgeProof(source, { width, height })}
        onPicked={attach}
      />
      <ErrorLine text={errors.caregiverageProof} />
      {proof && (
        <AttachedFile
          name={picked?.path && !picked.fileName ? 'age proof' : proof.name}
          thumbnail={picked?.path}
          onDelete={() => change({ caregiverageProof: [] })}
        />
      )}
      <Checkbox
        multiline
        text={DECLARATION}
        value={form.is_accept_non_self_terms}
        style={styles.declaration}
        textStyle={styles.declarationText}
        onToggle={(is_accept_non_self_terms) => change({ is_accept_non_self_terms })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  declaration: { alignItems: 'flex-start', marginTop: 8 },
  declarationText: { marginTop: -1 },
});
