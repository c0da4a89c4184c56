/** A section's name is its title, and what screens tell each other. */
export const PEMComponent = {
  TrendingPatient: 'Trending Patient Content',
  RecommendedContent: 'Recommended Patient Content',
  NVRHealthContent: 'NVR Health Content',
  ContentSaved: 'Content Saved by You',
  ContentSavedPatient: 'Content Saved by patient',
  PatientSearch: 'Patient Search',
} as const;

export type SectionName = (typeof PEMComponent)[keyof typeof PEMComponent];
