import type { WebinarDocumentRecord } from './webinarRecords';

/** The last brochure and the last picture for the lobby; "" for what there is none of. */
export function pickWebinarDocuments(documents: WebinarDocumentRecord[]) {
  const lastOf = (kind: string) =>
    documents.filter(({ document_type }) => document_type?.includes(kind)).at(-1);
  return {
    brochure: lastOf('Brochure') ?? '',
    lobbyPath: lastOf('Mobile')?.document_path?.[0] ?? '',
  } as const;
}
