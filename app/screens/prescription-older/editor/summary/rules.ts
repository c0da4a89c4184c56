import { nameKey } from '@/core/text';
import type { SaveManner } from '../../request';

export const NOT_APPLICABLE = 'Not Applicable';

export function getCommaSeparatedData<Key extends string>(
  rows: Record<Key, string>[] | undefined,
  field: Key,
): string {
  const texts = (rows ?? []).map((row) => row[field].trim()).filter(Boolean);
  return texts.join(', ') || NOT_APPLICABLE;
}

/** "" when the name will do. */
export function templateNameError(name: string, saved: { label: string }[] = []): string {
  if (name.trim() === '') return 'Please enter the template name.';
  const isTaken = saved.some(({ label }) => nameKey(label) === nameKey(name));
  return isTaken ? 'Template with same name already exists.' : '';
}

interface Occasion {
  isShare: boolean;
  /** The PDF before was a preview: the save that led to it has told the status. */
  wasPreviewed: boolean;
  isPreviousLoaded: boolean;
  templateName?: string;
}

export function saveManner(occasion: Occasion): SaveManner {
  const { isShare, wasPreviewed, isPreviousLoaded, templateName } = occasion;
  const draftStatus = isPreviousLoaded ? 'edited' : 'created';
  return {
    share_prescription: isShare,
    auto_save: !isShare,
    ...((isShare || !wasPreviewed) && { prescription_status: isShare ? 'shared' : draftStatus }),
    ...(templateName !== undefined && { template_name: templateName }),
  };
}
