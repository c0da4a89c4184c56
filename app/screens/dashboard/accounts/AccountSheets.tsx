import { openRoute } from '@/core/navigation/navigate';
import type { DoctorProfileInfo } from '@/core/records/doctorProfile';
import { AppStore } from '@/core/store/store';
import { shareText } from '@/platform/share';
import { bookingLinkText } from '../bookingLink';
import { MarkDelayBottomDrawer } from '../delay/MarkDelayBottomDrawer';
import { shownName } from '../doctorAccount';
import type { AccountAction } from './accountMenu';
import type { AccountTools, OpenSheet } from './accountTools';
import { AccountMenu } from './parts/AccountMenu';
import { BookedCount } from './parts/BookedCount';

interface Props {
  sheet: OpenSheet | null;
  onClose: () => void;
  tools: AccountTools;
  /** The signed-in doctor's own profile, and what to load again when it was changed. */
  doctorProfileInfo: DoctorProfileInfo;
  fetchAllDoctorsAgain: () => void;
  /** Loads the list again after one of its accounts has changed. */
  reload: () => void;
}

/** What a card of the list has opened above it. */
export function AccountSheets({ sheet, onClose, tools, ...rest }: Props) {
  if (!sheet) return null;
  const { kind, account } = sheet;
  const { navigation } = tools;

  const actions: Record<AccountAction, () => void> = {
    'Doctor’s Info': () =>
      openRoute(navigation, 'ViewProfileScreen', {
        doctorProfileInfo: rest.doctorProfileInfo,
        fetchAllDoctorsAgain: () => rest.fetchAllDoctorsAgain(),
      }),
    'View Details': () => openRoute(navigation, 'MultiDoctorAccViewDetails', { details: account }),
    'Share Link': () => {
      const text = bookingLinkText(shownName(account.dr_name), account.short_url_slug);
      shareText(text).catch(() => {});
    },
    'Update Profile': () =>
      openRoute(navigation, 'UpdateProfileScreen', {
        isClinicProfileEdit: true,
        doctorId: account.doctor_id,
        doctorProfile: account,
        callDashboardFetch: () => rest.reload(),
      }),
  };

  if (kind === 'menu') {
    const choose = (action: AccountAction) => {
      onClose();
      actions[action]();
    };
    return <AccountMenu account={account} onChoose={choose} onClose={onClose} />;
  }
  if (kind === 'booked') return <BookedCount account={account} onClose={onClose} />;
  return (
    <MarkDelayBottomDrawer
      doctorObj={account}
      selectedDate={AppStore.getState().DoctorApptReducer.selectedDate}
      onRequestClose={onClose}
      refreshDoctorListDashboard={rest.reload}
    />
  );
}
