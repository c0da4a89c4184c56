import { useCallback, useEffect, useRef, useState } from 'react';
import { showSnackBar } from '@/core/notices/snackbar';
import { useLoaded } from '@/core/requests/useLoaded';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { showStoredVitals } from '@/screens/prescription/shownVitals';
import { hitGetVitalsApi } from './requests';
import type { GrowthChartVisit, VisitRow } from './types';
import { visitList } from './visits';

export interface LoadedVisits {
  /** This appointment's own row as it came; empty while it has none. */
  current: VisitRow;
  visits: GrowthChartVisit[];
}

/** The visits of the open prescription's patient. */
export function useVisits() {
  const appointmentId = useAppSelector((state) => state.prescriptionReducer.appointment_id);
  const shown = useRef<LoadedVisits>(undefined);
  const load = useLoaded<LoadedVisits>(
    [appointmentId],
    async (need) => {
      const rows = await hitGetVitalsApi(need, appointmentId);
      if (!rows) return { current: {}, visits: [], ...shown.current };
      const visits = visitList([...rows.data, ...rows.past_visits], new Date());
      return { current: rows.data[0] ?? {}, visits };
    },
    { onFailed: ({ message }) => showSnackBar(message, palette.red2) },
  );
  const loaded = load.face === 'ready' ? load.data : undefined;
  shown.current = loaded;

  const current = loaded?.current;
  useEffect(() => {
    if (current && Object.keys(current).length) showStoredVitals(appointmentId, current);
  }, [appointmentId, current]);

  // What was loaded before a change must not be edited again: it shows the old values.
  const [outdated, setOutdated] = useState<LoadedVisits>();
  const { reload } = load;
  const refreshGraph = useCallback(() => {
    setOutdated(shown.current);
    void reload();
  }, [reload]);

  return { load, refreshGraph, isOutdated: loaded === outdated };
}
