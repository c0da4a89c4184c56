/** A national health ID (ABHA). */
export interface HealthId {
  /** The patient id of the health-ID operations. */
  id: string;
  /** The Aadhaar number itself is never kept. */
  aadhaar_hash: string;
  number: string;
  mobile_number: string;
  /** Without "@abdm". */
  address: string;
}

/** One attempt at a health ID. Its id is the transaction id, and all that its owner has to show. */
export interface Enrolment {
  id: string;
  aadhaar_hash: string;
  /** When its code was sent. */
  at: string;
  /** Empty until the code sent to the Aadhaar's number has been entered. */
  health_id: string;
  /** The number to be linked, until its code has been entered. */
  mobile_number: string;
}
