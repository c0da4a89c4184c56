/** A patient's data have changed: the list of patients loads again. */
export const KMyPatients = 'KMyPatients';

/** Something of the patient on show has changed in a prescription's screens. */
export const MyPatientsDetailRefresh = 'MyPatientsDetailRefresh';
