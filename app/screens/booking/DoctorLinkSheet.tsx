import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Toast } from '@/components/notices/Toast';
import { Text } from '@/components/Text';
import { doctorProfileParams } from '@/core/links/bookingJourney';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import type { ToastHandle } from '@/core/notices/toast';
import { camelCaseName } from '@/core/text';
import { palette, typography } from '@/core/theme';
import { readCopiedText } from '@/platform/clipboard';
import { bookAppointmentVerify, searchDoctorNameWithoutAut } from '@/services/booking';
import { type DoctorEntry, notFoundText, slugOf } from './doctorLink';
import { AutoFillDoctorDetails, type DoctorSearchItem } from './parts/AutoFillDoctorDetails';

interface Props {
  navigation: AppNavigation;
  isOpen: boolean;
  onClose: () => void;
}

const SEARCH_DELAY_MS = 500;
const MIN_LETTERS = 3;
const emptyEntry: DoctorEntry = { url: '', isFromSlug: false, slug_url: '' };

/** Takes a doctor's link, or finds the doctor by name, and leads to the doctor's page. */
export function DoctorLinkSheet({ navigation, isOpen, onClose }: Props) {
  const [entry, setEntry] = useState(emptyEntry);
  const [autocompleteList, setAutocompleteList] = useState<DoctorSearchItem[]>([]);
  const toast = useRef<ToastHandle>(null);
  const search = useRef<ReturnType<typeof setTimeout>>(undefined);
  const newestText = useRef('');
  newestText.current = entry.url;
  useEffect(() => () => clearTimeout(search.current), []);

  function changeText(url: string) {
    setEntry((now) => ({ ...now, url, isFromSlug: false }));
    if (url.length < MIN_LETTERS || url.includes('http')) return setAutocompleteList([]);
    clearTimeout(search.current);
    search.current = setTimeout(() => void searchDoctors(url), SEARCH_DELAY_MS);
  }

  async function searchDoctors(text: string) {
    const reply = await searchDoctorNameWithoutAut({ search: text }).catch(() => null);
    if (Number(reply?.statusCode) !== 200 || newestText.current.includes('http')) return;
    const found: DoctorSearchItem[] = reply?.list ?? [];
    setAutocompleteList(found.map((item) => ({ ...item, ...camelCaseName(item) })));
  }

  function choose({ name, short_url_slug }: DoctorSearchItem) {
    setAutocompleteList([]);
    setEntry({ url: name, isFromSlug: true, slug_url: short_url_slug });
    Keyboard.dismiss();
  }

  async function paste() {
    const url = await readCopiedText().catch(() => '');
    if (url) setEntry((now) => ({ ...now, url, isFromSlug: false }));
  }

  function close() {
    onClose();
    setEntry((now) => ({ ...now, url: '' }));
  }

  async function bookNow() {
    const { url, slug_url } = entry;
    if (url.trim() === '' && slug_url.trim() === '') {
      return toast.current?.show('Please enter the valid url or doctor name');
    }
    Keyboard.dismiss();
    const profile = await bookAppointmentVerify({ doctor_url_short_code: slugOf(entry) }).catch(
      () => null,
    );
    if (!profile) return;
    if (Number(profile.statusCode) !== 200) return toast.current?.show(notFoundText(url));
    doctorProfileParams.doctorProfile = profile;
    close();
    openRoute(navigation, 'DoctorProfile', {
      doctorProfile: profile,
      proceedFollowUp: false,
    });
  }

  return (
    <DynamicCrossModal
      isModalwithCloseButton={isOpen}
      onClose={close}
      onRequestClose={close}
      subContainerStyle={styles.sheet}
    >
      <View pointerEvents="none" style={styles.toastArea}>
        <Toast ref={toast} />
      </View>
      <Text accessibilityRole="header" style={styles.title}>
        Book Appointment
      </Text>
      <Text style={styles.text}>Copy paste the link or search below to book an appointment</Text>
      <AutoFillDoctorDetails
        label="Search by doctor name (or) Paste link"
        value={entry.url}
        onChangeText={changeText}
        onBlur={() => setAutocompleteList([])}
        itemSelected={choose}
        autocompleteList={autocompleteList}
      />
      <View style={styles.buttons}>
        <Button variant="secondary" title="Paste" style={styles.button} onPress={paste} />
        <Button title="Book Now" style={styles.button} onPress={bookNow} />
      </View>
    </DynamicCrossModal>
  );
}

const styles = StyleSheet.create({
  sheet: { minHeight: 400 },
  /** A toast stands 150 above the end of what holds it: here, at the top of the sheet. */
  toastArea: { position: 'absolute', top: 0, left: 0, right: 0, height: 210, zIndex: 1 },
  title: { fontFamily: typography.secondary, fontSize: 20 },
  text: { marginTop: 6, marginBottom: 16, color: palette.brownishGrey },
  buttons: { flexDirection: 'row', gap: 8, marginTop: 20 },
  button: { flex: 1 },
});
