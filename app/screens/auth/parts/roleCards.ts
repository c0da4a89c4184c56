/*
 * Describes the login roles as plain data and picks those to offer in an environment. Each card
 * joins its texts, picture and colours with the route that a press leads to.
 */
import type { ImageSourcePropType } from 'react-native';
import { palette } from '@/core/theme';
import type { Environment } from '@/services/settings';
import type { LoginRoute } from '../params';
import type { RoleLook } from './RoleScene';

interface RoleCard {
  header: string;
  description: string;
  buttonTitle: string;
  /**
   * Also serves as the React key in the landing page's list, so no two cards may share a route.
   */
  route: LoginRoute;
  /** A picture file, not a drawing: it costs the first screen no time. */
  picture: ImageSourcePropType;
  /** Its width by its height. */
  ratio: number;
  look: RoleLook;
}

/**
 * The line break in a description is part of the text and fixes where it wraps.
 */
const doctor: RoleCard = {
  header: 'Login as Doctor',
  description: 'Launch your online practice \nand start consulting.',
  buttonTitle: 'Doctor Login',
  route: 'DoctorLogin',
  picture: require('@/assets/images/doctor_bg/doctor_bg.png'),
  ratio: 260 / 256,
  look: {
    panel: palette.NVRLightIvory,
    circle: palette.NVRPaleIvory,
    icons: ['calendar-check-outline', 'video-outline'],
  },
};

const patient: RoleCard = {
  header: 'Login as Patient',
  description: 'Login to consult with your \ntrusted doctors.',
  buttonTitle: 'Patient Login',
  route: 'PatientLogin',
  picture: require('@/assets/images/patient_bg/patient_bg.png'),
  ratio: 260 / 238,
  look: { panel: palette.NVRSageGreen, circle: '#CBE3D7', icons: ['heart-pulse', 'pill'] },
};

/**
 * Defined in every environment but listed only by roleCards below.
 */
const pharmacist: RoleCard = {
  header: 'Login as Pharmacist',
  description: 'Take control of your \npharmacy with our app.',
  buttonTitle: 'Pharmacist Login',
  route: 'PharmacistLogin',
  picture: require('@/assets/images/pharmacist_image/pharmacist_image.png'),
  ratio: 260 / 238,
  look: {
    panel: palette.lightPrimary1,
    circle: '#CDEFF6',
    icons: ['clipboard-text-outline', 'store-outline'],
  },
};

/** The roles that may sign in; pharmacists only where their side is being tried out. */
export function roleCards(environment: Environment): RoleCard[] {
  // An environment other than these two gets no pharmacist card. The order of the array is the
  // order on the screen, with the doctor first.
  const hasPharmacy = environment === 'QA' || environment === 'UAT';
  return hasPharmacy ? [doctor, patient, pharmacist] : [doctor, patient];
}
