import { StyleSheet, View } from 'react-native';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { useWindowSize } from '@/components/useWindowSize';
import { useAppSelector } from '@/core/store/hooks';
import { IstLetterCapStr } from '@/core/text';
import type { FieldKey } from './fieldFocus';
import {
  ChipGroup,
  Drugs,
  FactRow,
  Files,
  Findings,
  Paragraph,
  VitalTiles,
} from './overview/contents';
import { goToField, type OverviewHost } from './overview/goToField';
import { OverviewCard } from './overview/OverviewCard';
import { chipTexts, flowingText, obstetricFacts, obstetricTags } from './overview/overviewTexts';
import { offersObstetrics } from './prescriber';

/** The overview in the sheet that a step opens from its eye icon. */
export function ErxDetailsSheet(host: OverviewHost) {
  const { screenHeight } = useWindowSize();
  return (
    <DynamicCrossModal
      hideNotch
      scrolls
      accessibilityLabel="Prescription overview"
      subContainerStyle={[styles.sheet, { maxHeight: screenHeight - 100 }]}
      onClose={() => host.onClose()}
      onRequestClose={() => host.onClose()}
    >
      <ErxDetailsSection {...host} />
    </DynamicCrossModal>
  );
}

/** The whole prescription at a glance, with a way to each of its fields. */
export function ErxDetailsSection(host: OverviewHost) {
  const rx = useAppSelector((state) => state.prescriptionReducer);
  /** Without a section, the card is always editable. */
  const card = (title: string, field: FieldKey, section?: string) => ({
    title,
    isEditable: !section || !!rx.selectedMenuOptions[section]?.selection,
    onEdit: () => goToField(host, field),
  });
  const investigations = flowingText(rx.suggestedInvestigations);
  const instructions = flowingText(rx.instructionsAndNotes);

  return (
    <View>
      <OverviewCard {...card('Vitals', 'PatientDetailsVitalsScreen', 'Vitals')}>
        <VitalTiles vitals={rx.vitals} />
      </OverviewCard>
      <OverviewCard {...card('Patient History', 'CheifComplaints', 'PatientHistory')}>
        <ChipGroup heading="Chief Complaints" texts={chipTexts(rx.chiefComplaints)} />
        <ChipGroup heading="Past Medical History" texts={chipTexts(rx.pastMedicalHistory)} />
        <ChipGroup heading="Family History" texts={chipTexts(rx.familyHistory)} />
        <ChipGroup heading="Obstetric History" texts={obstetricTags(rx.obstetricHistory)} />
        <Paragraph text={rx.obstetricHistory.obstetric_note} />
        <ChipGroup heading="Menstrual History" texts={chipTexts(rx.menstrualHistory)} />
        <ChipGroup heading="Lifestyle History" texts={chipTexts(rx.lifestyleHistory)} />
      </OverviewCard>
      {offersObstetrics(rx) && (
        <OverviewCard
          {...card('Obstetric Calculator', 'ObstetricCalculator', 'ObstetricCalculator')}
        >
          {obstetricFacts(rx.obstetricDetails).map((facts) => (
            <FactRow key={facts[0][0]} facts={facts} />
          ))}
        </OverviewCard>
      )}
      <OverviewCard {...card('Diagnosis', 'Diagnosis', 'Diagnosis')}>
        <Findings items={rx.diagnosis} />
      </OverviewCard>
      <OverviewCard {...card('Report Examination', 'ReportExamination', 'PatientExamination')}>
        <Findings items={rx.reportsExamination} />
      </OverviewCard>
      <OverviewCard {...card('Drugs', 'Drugs', 'DrugMedicine')}>
        <Drugs medication={rx.medication} />
      </OverviewCard>
      <OverviewCard {...card('Files', 'Files', 'Files')}>
        <Files files={rx.uploadedFiles} />
      </OverviewCard>
      <OverviewCard {...card('Patient Follow-Up', 'FollowUp')}>
        {rx.followUpDate ? <FactRow facts={[['Next Follow-Up Date', rx.followUpDate]]} /> : null}
      </OverviewCard>
      <OverviewCard
        {...card(
          'S. Investigations & Instructions',
          'SuggestedInvestigations',
          'SuggestedInvestigation',
        )}
      >
        {investigations ? <FactRow facts={[['Suggested Investigations', investigations]]} /> : null}
        {instructions ? <FactRow facts={[['Instructions and Notes', instructions]]} /> : null}
      </OverviewCard>
      <OverviewCard {...card('Doctor Notes', 'DoctorNotes', 'DoctorNotes')}>
        <Paragraph text={IstLetterCapStr(rx.doctorNotes)} />
      </OverviewCard>
      {rx.customSection.map(({ custom_title, fields }, index) => (
        <OverviewCard key={`${index} ${custom_title}`} {...card(custom_title, `${index + 1}`)}>
          {fields?.map(({ field_title, value }, place) => (
            <ChipGroup
              key={`${place} ${field_title}`}
              isAlwaysShown
              heading={field_title}
              texts={chipTexts(value)}
            />
          ))}
        </OverviewCard>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingTop: 10, paddingBottom: 16 },
});
