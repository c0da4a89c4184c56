/** A term that a doctor has added to one of the lists that the editor searches. */
export interface OwnTerm {
  id: string;
  doctor_id: string;
  /** The name of the list in the path of the search. */
  list: string;
  title: string;
}
