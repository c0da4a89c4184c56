import { useRef, useState } from 'react';
import type { View } from 'react-native';
import { useNewest } from '@/core/requests/useNewest';
import { parseBoolean } from '@/core/text';
import { type ErrorKey, type Errors, pictureErrors, validateFields } from './checks';
import { type Picked, type PickPurpose, uploadPicture } from './pictures';
import { withDetails, withPicture } from './record';
import type { Draft, LetterheadProfile, Owner } from './types';

export type Band = 'header' | 'footer';
export type Editor = ReturnType<typeof useEditor>;

/** A letterhead while it is edited: nothing here is saved. */
export function useEditor(loaded: Draft, owner: Owner) {
  const [draft, setDraft] = useState(loaded);
  const [errors, setErrors] = useState<Errors>({});
  const rows = useRef<Partial<Record<ErrorKey, View | null>>>({}).current;
  const [open, setOpen] = useState({
    header: false,
    footer: false,
    stationery: loaded.isStationery,
  });
  const [showsTemplate, setShowsTemplate] = useState(() => {
    const details = loaded.profile.doctor_profile_details;
    const isUploaded = (band: Band) =>
      owner.isClinic || parseBoolean(details[`is_uploaded_${band}_template_to_be_used`]);
    return { header: isUploaded('header'), footer: isUploaded('footer') };
  });
  const [purpose, setPurpose] = useState<PickPurpose>();
  const uploads = useNewest();

  const change = (update: (before: Draft) => Partial<Draft>) =>
    setDraft((before) => ({ ...before, ...update(before) }));
  const fold = (changes: Partial<typeof open>) => setOpen((before) => ({ ...before, ...changes }));
  const showTemplate = (band: Band, isShown: boolean) =>
    setShowsTemplate((before) => ({ ...before, [band]: isShown }));

  /** Changes the record, and takes back the errors that the change answers. */
  function edit(update: (before: LetterheadProfile) => LetterheadProfile, ...mended: ErrorKey[]) {
    change(({ profile }) => ({ profile: update(profile) }));
    setErrors((before) => ({ ...before, ...Object.fromEntries(mended.map((key) => [key, ''])) }));
  }

  function setStationery(isStationery: boolean) {
    change(() => ({ isStationery }));
    setOpen({ header: false, footer: false, stationery: isStationery });
  }

  /** What is wrong is brought to light: it may lie in a folded section, or in its other view. */
  function check(): ErrorKey | undefined {
    const { errors: found, firstWrong, views } = validateFields(draft.profile);
    setErrors(found);
    for (const band of ['header', 'footer'] as const) {
      if (!views[band]) continue;
      fold({ [band]: true });
      showTemplate(band, views[band] === 'template');
    }
    return firstWrong;
  }

  async function setPhoto(picked: Picked, part: PickPurpose) {
    setPurpose(undefined);
    if (part === 'profile') {
      const value = `data:image/png;base64,${picked.base64}`;
      edit((profile) => withDetails(profile, { profile_picture: { name: picked.title, value } }));
      return;
    }
    const [{ hospital_id }] = draft.profile.doctor_hospital_details;
    const picture = await uploadPicture(picked, part, owner, hospital_id, uploads);
    if (picture) edit((profile) => withPicture(profile, part, picture), pictureErrors[part]);
  }

  return {
    isClinic: owner.isClinic,
    draft,
    details: draft.profile.doctor_profile_details,
    rows,
    /** What is wrong with a row. */
    said: (key: ErrorKey) => ({
      error: errors[key],
      ref: (row: View | null) => {
        rows[key] = row;
      },
    }),
    open,
    showsTemplate,
    purpose,
    change,
    edit,
    fold,
    showTemplate,
    setStationery,
    check,
    setPurpose,
    setPhoto,
  };
}
