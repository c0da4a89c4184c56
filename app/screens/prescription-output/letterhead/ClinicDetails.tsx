import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Checkbox } from '@/components/form/Checkbox';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { parseBoolean } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { type ErrorKey, hospitalError, hospitalFields, hospitalWords } from './checks';
import { PictureRow } from './PictureRow';
import { blankHospital, flagText, withDetails, withHospital, withHospitals } from './record';
import { DetailRow, Field, Heading } from './rows';
import type { HospitalDetails } from './types';
import type { Editor } from './useEditor';

const looks = {
  name: ['Name', 'Clinic/Hospital Name', undefined],
  address: ['Address', 'Address', 'lines'],
  number: ['Contact No.', 'Contact No.', 'phone'],
  timings: ['Timings', 'Clinic/Hospital Timings', undefined],
} as const;

/** The one or two places that the default footer names. */
export function ClinicDetails({ editor }: { editor: Editor }) {
  const { draft, details, edit } = editor;
  const [first, second] = draft.profile.doctor_hospital_details;
  const removeSecond = () =>
    edit(
      (profile) => withHospitals(profile, [first]),
      ...hospitalWords.map((word) => hospitalError(word, 1)),
    );

  return (
    <>
      <Heading text="ENTER CLINIC/HOSPITAL DETAILS" />
      <Entry editor={editor} place={0} />
      {second ? (
        <Entry editor={editor} place={1} onDelete={removeSecond} />
      ) : (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Add Clinic/Hospital"
          style={styles.add}
          onPress={() => edit((profile) => withHospitals(profile, [first, blankHospital()]))}
        >
          <Icon name="plus-circle-outline" size={22} color={palette.primary} />
          <Text variant="secondary" style={styles.addText}>
            Add Clinic/Hospital
          </Text>
        </Pressable>
      )}
      <Checkbox
        multiline
        text="Show Default NVR Footer (Clinic/Hospital Details) in receipt"
        style={styles.receipt}
        value={parseBoolean(details.is_default_nvr_footer_to_be_shown_in_receipt)}
        onToggle={(isOn) =>
          edit((profile) =>
            withDetails(profile, { is_default_nvr_footer_to_be_shown_in_receipt: flagText(isOn) }),
          )
        }
      />
    </>
  );
}

interface EntryProps {
  editor: Editor;
  place: number;
  onDelete?: () => void;
}

function Entry({ editor, place, onDelete }: EntryProps) {
  const entry = editor.draft.profile.doctor_hospital_details[place];
  const title = `Clinic/Hospital Details ${place + 1}`;
  const set = (changes: HospitalDetails, mended: ErrorKey) =>
    editor.edit((profile) => withHospital(profile, place, changes), mended);

  return (
    <>
      <View style={styles.strip}>
        <Text variant="secondary" style={styles.title}>
          {title}
        </Text>
        {onDelete && (
          <IconButton
            icon="trash-can-outline"
            label={`Delete ${title}`}
            color={palette.red2}
            onPress={onDelete}
          />
        )}
      </View>
      {hospitalWords.map((word) => {
        const [field, flag] = hospitalFields[word];
        const [name, fieldTitle, kind] = looks[word];
        const key = hospitalError(word, place);
        const label = `Clinic/Hospital ${name} ${place + 1}`;
        return (
          <Fragment key={word}>
            <DetailRow
              label={label}
              isLast={place > 0 && word === 'timings'}
              flag={entry[flag]}
              onFlag={(value) => set({ [flag]: value }, key)}
            >
              <Field
                title={fieldTitle}
                label={label}
                kind={kind}
                value={entry[field]}
                {...editor.said(key)}
                onChange={(text) => set({ [field]: text }, key)}
              />
            </DetailRow>
            {place === 0 && word === 'name' && (
              <DetailRow
                label="Clinic/Hospital Logo"
                flag={entry.is_hospital_logo_enabled}
                onFlag={(value) => set({ is_hospital_logo_enabled: value }, 'hospital_logo')}
              >
                <PictureRow editor={editor} part="logo" />
              </DetailRow>
            )}
          </Fragment>
        );
      })}
    </>
  );
}

const styles = StyleSheet.create({
  strip: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 8,
    paddingLeft: 12,
    borderRadius: 8,
    backgroundColor: palette.lightPrimary1,
  },
  title: { flex: 1, color: palette.navyTwo },
  add: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 8 },
  addText: { color: palette.primary },
  receipt: { marginTop: 8 },
});
