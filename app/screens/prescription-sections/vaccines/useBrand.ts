import { useState } from 'react';
import { useLoaded } from '@/core/requests/useLoaded';
import type { VaccineRecord } from '@/screens/prescription/types';
import { fetchVaccineBrandName } from '@/services/prescriptionOutput';
import { type Brand, brandList, otherBrand, recordedBrand } from './entry';

export type BrandChoice = ReturnType<typeof useBrand>;

/** The brands of a vaccine, and the one that is chosen: the recorded one until the doctor says. */
export function useBrand(vaccine: VaccineRecord | undefined, isEditing: boolean) {
  const vaccine_category_id = vaccine?.vaccine_category_id ?? '';
  const load = useLoaded(
    [vaccine_category_id],
    async (need) => {
      const reply = await need((cancelToken) =>
        fetchVaccineBrandName({ vaccine_category_id, cancelToken }),
      );
      return brandList(reply.data ?? []);
    },
    { when: vaccine !== undefined },
  );
  // Without the list a brand can still be typed.
  const brands = load.face === 'ready' ? load.data : load.face === 'failed' ? [otherBrand] : [];
  const [said, setSaid] = useState<{ brand: Brand; isFreeText: boolean }>();

  const recorded = vaccine && recordedBrand(vaccine);
  const listed = brands.find(({ id }) => id !== '' && id === recorded?.id);
  const { brand, isFreeText } = said ?? {
    brand: listed ?? recorded,
    isFreeText: !!vaccine?.vaccinated_date && !(isEditing && listed),
  };

  return {
    load,
    brands,
    brand,
    isFreeText,
    /** "Other" was picked, and its field waits for the name. */
    wantsFocus: said?.isFreeText ?? false,
    pick: (picked: Brand) =>
      setSaid({ brand: picked.id ? picked : { ...picked, name: '' }, isFreeText: !picked.id }),
    type: (name: string) => setSaid({ brand: { ...otherBrand, ...brand, name }, isFreeText: true }),
    reset: () => setSaid(undefined),
  };
}
