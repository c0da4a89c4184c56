import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { HighlightedText } from '@/components/HighlightedText';
import { Text, textStyle } from '@/components/Text';
import { palette } from '@/core/theme';
import { FloatingList, formStyles, ListRow } from './formParts';
import type { BookingForm } from './useBookingForm';
import type { SearchField } from './usePatientSearch';

/** The patients that the search has found, while this field is the one that it is open at. */
export function HitList({ form, field }: { form: BookingForm; field: SearchField }) {
  const { hits, isSearching, openAt, textOf } = form.search;
  if (openAt !== field || (hits.length === 0 && !isSearching)) return null;
  const [mobile, uhid] = [textOf('mobile'), textOf('uhid')];
  return (
    <FloatingList label="Patients" typed={textOf(field)}>
      {isSearching ? (
        <ActivityIndicator
          color={palette.primary}
          accessibilityLabel="Searching"
          style={formStyles.line}
        />
      ) : (
        hits.map((hit, index) => (
          <ListRow
            key={hit.patient_account_id ?? index}
            label={`${hit.patient_name}, ${hit.patient_no}`}
            isLast={index === hits.length - 1}
            onPress={() => form.setDataforSelectedPatient(hit)}
          >
            <HighlightedText
              text={hit.patient_name ?? ''}
              search={textOf('name')}
              style={styles.name}
            />
            {hit.patient_email ? (
              <Text variant="caption" numberOfLines={1} text={hit.patient_email} />
            ) : null}
            <View style={styles.numbers}>
              {hit.formatted_uhid && form.uhids.isEnabled ? (
                <HighlightedText
                  text={hit.formatted_uhid}
                  search={uhid}
                  style={[styles.small, uhid !== '' && styles.searched]}
                />
              ) : null}
              <HighlightedText
                text={hit.patient_no ?? ''}
                search={mobile && `+91${mobile}`}
                style={[styles.small, mobile !== '' && styles.searched]}
              />
            </View>
          </ListRow>
        ))
      )}
    </FloatingList>
  );
}

const styles = StyleSheet.create({
  name: textStyle('input'),
  numbers: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  small: textStyle('caption'),
  searched: { color: palette.black },
});
