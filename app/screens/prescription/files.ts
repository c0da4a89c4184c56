import type { RxFileItem } from './types';

/** A row of the appointment's document list. */
export interface ListedDocument {
  document_title?: string | null;
  document_path?: string | null;
  uploaded_by?: string | null;
}

/** The practice's own files; those of the patient are shown elsewhere. */
export function practiceFiles<Document extends ListedDocument>(
  documents: Document[],
): RxFileItem[] {
  return documents
    .filter(({ uploaded_by }) => String(uploaded_by ?? '').toLowerCase() !== 'patient')
    .map((document) => {
      const title = String(document.document_title || document.document_path || '');
      const name = title.includes('.') ? title.slice(0, title.indexOf('.')) : '';
      return {
        ...document,
        extension: title.slice(title.lastIndexOf('.') + 1).toLowerCase(),
        name: name.slice(name.lastIndexOf('/') + 1),
        isValidFile: true,
      };
    });
}
