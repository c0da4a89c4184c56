import { useState } from 'react';
import { useLoaded } from '@/core/requests/useLoaded';
import { servedDoctorId } from '@/core/session/currentActing';
import type { UserRecord } from '@/core/session/userData';
import { getItem } from '@/core/storage';
import { type DoctorProfileRecord, parseDoctorProfileObj } from '@/services/parsers';
import { fetchDoctorMyProfile, getMyProfileRev1 } from '@/services/practice';

/** What the home has kept of this doctor's profile. */
function cachedProfile(doctorId: string | undefined): DoctorProfileRecord | undefined {
  const cached = getItem<UserRecord>('doctor_profile_info');
  const details = cached?.user_id === doctorId && cached?.prescription?.doctor_profile_details;
  return details ? parseDoctorProfileObj(details) : undefined;
}

/**
 * The profile of the user's doctor, once for each opening. The cache is as old as the login: it will do for a name
 * and a picture, not for a bank account.
 */
export function useDoctorProfile({ when = true, withPicture = false } = {}) {
  const [doctor_id] = useState(servedDoctorId);
  const [cached] = useState(() => (withPicture ? cachedProfile(doctor_id) : undefined));
  const isAsked = when && !cached;
  const load = useLoaded(
    [],
    async (need) =>
      parseDoctorProfileObj(
        (await need(() => fetchDoctorMyProfile({ doctor_id }))).doctor_profile_info,
      ),
    { when: isAsked },
  );
  const picture = useLoaded(
    [],
    async (need) =>
      (await need(() => getMyProfileRev1({ doctor_id, staff_id: null }))).doctor_profile_details
        .profile_picture_url,
    { when: withPicture && load.face === 'ready' },
  );

  const profile = load.face === 'ready' ? load.data : cached;
  return {
    profile:
      profile && picture.face === 'ready'
        ? { ...profile, profile_picture_url: picture.data }
        : profile,
    isLoading: isAsked && load.face === 'loading',
    hasFailed: load.face === 'failed',
    reload: load.reload,
  };
}
