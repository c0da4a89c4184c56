export { SearchBar } from '@/components/form/SearchBar';
export { SearchBarWithBackBttn } from '@/components/form/SearchBarWithBackBttn';
export {
  type SideViewInputHandle,
  TextInputWithLeftRightView,
} from '@/components/form/TextInputWithLeftRightView';
export { PrescriptionHeaderView } from '@/components/headers/PrescriptionHeaderView';
export { EmptyView } from '@/components/lists/EmptyView';
export { FailedView } from '@/components/lists/FailedView';
export { ButtonWithRightArrow } from './ButtonWithRightArrow';
export { countryFlagCodeView } from './countryFlagCodeView';
export { getTimeExceedText } from './getTimeExceedText';
export { ImageWithBottomTextView } from './ImageWithBottomTextView';
export { LoginImageWithNVR } from './LoginImageWithNVR';
export { MedUpdatesNetworkErrorView, MedUpdatesNoDataView } from './MedUpdatesViews';
export { navigateToVideoCall } from './navigateToVideoCall';
export { noUpcomingAppointmentView } from './noUpcomingAppointmentView';
export { PrescriptionCardWithHeader } from './PrescriptionCardWithHeader';
export { selectDoctorEmptyView } from './selectDoctorEmptyView';
export { TouchableText } from './TouchableText';
