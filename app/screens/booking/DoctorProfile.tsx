import { useState } from 'react';
import type { ScreenProps } from '@/core/navigation/navigate';
import { DoctorPage } from './doctor/DoctorPage';

/**
 * Where a patient chooses clinic, consultation, day and slot. Opened again while it is in the stack,
 * it is a new page, unless the patient comes back from a step for another slot.
 */
export function DoctorProfile({ navigation, route: { params } }: ScreenProps<'DoctorProfile'>) {
  const [visit, setVisit] = useState({ key: 0, opened: params, latest: params, returns: 0 });
  if (params !== visit.latest) {
    setVisit(
      params.hardRefresh
        ? { ...visit, latest: params, returns: visit.returns + 1 }
        : { key: visit.key + 1, opened: params, latest: params, returns: 0 },
    );
  }
  return (
    <DoctorPage
      key={visit.key}
      navigation={navigation}
      params={visit.opened}
      returns={visit.returns}
    />
  );
}
