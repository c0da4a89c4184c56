import type { Action } from './action';

export const THEME_MODE_LIGHT = 'THEME_MODE_LIGHT';
export const THEME_MODE_DARK = 'THEME_MODE_DARK';

export const lightTheme = {
  swipeCardBackgrnd: '#FFFFFF',
  BW_Color: '#000000',
  headerBackgroundColor: '#EDEDED',
  backgroundColor: '#EAEAEA',
  headerTitleText: '#2F2F2F',
  headerSubtitleText: '#6A6A6A',
  headerButton: '#FFFFFF',
  headerFilterButton: '#FFFFFF',
  listCardSubtitle: 'gray',
  arrowButtonCard: '#17BAE0',
  searchIcon: '#CECECE',
  searchbodyBackgrnd: '#FFFFFF',
  cardBackground: '#FFFFFF',
  copyText: '#FFFFFF',
  completeNowButton: '#FFFFFF',
  shareCancelButton: '#FFFFFF',
  shareButton: '#8B8B8B',
  containerBackground: '#EDEDED',
  tagTextView: '#ebebeb',
  tagCrossButton: 'white',
  smsEmailBorder: 'gray',
  smsEmailPlaceHolderText: 'gray',
  medDetailsCard: 'white',
  viewMoreOption: '#17BAE0',
  modalseperator: 'black',
  contactsupport: '#FFFFFF',
  linkedText: '#5F5F5F',
  filterLineSep: '#D6DAE5',
  seperatorLine: '#D6DAE5',
};

export type ThemeStyle = typeof lightTheme;

export const darkTheme: ThemeStyle = {
  swipeCardBackgrnd: '#2A2C3D',
  BW_Color: '#FFFFFF',
  headerBackgroundColor: '#2A2C3D',
  backgroundColor: '#393B4C',
  headerTitleText: '#FFFFFF',
  headerSubtitleText: '#636172',
  headerButton: '#34374A',
  headerFilterButton: '#393B4C',
  listCardSubtitle: '#636170',
  arrowButtonCard: '#41475E',
  searchIcon: '#FFFFFF',
  searchbodyBackgrnd: '#131316',
  cardBackground: '#242332',
  copyText: '#5E6174',
  completeNowButton: '#000000',
  shareCancelButton: '#393B4C',
  shareButton: '#17BAE0',
  containerBackground: '#131316',
  tagTextView: '#616475',
  tagCrossButton: '#393B45',
  smsEmailBorder: '#515369',
  smsEmailPlaceHolderText: '#63616F',
  medDetailsCard: '#24232F',
  viewMoreOption: 'white',
  modalseperator: '#53566F',
  contactsupport: '#2A2C3D',
  linkedText: '#888690',
  filterLineSep: '#494B5C',
  seperatorLine: '#53566F',
};

export interface ThemeState {
  themeStyle: Partial<ThemeStyle>;
  currentTheme: '' | 'light' | 'dark';
}

const initialState: ThemeState = { themeStyle: {}, currentTheme: '' };

export function ThemeReducer(state: ThemeState = initialState, action: Action): ThemeState {
  switch (action.type) {
    case THEME_MODE_DARK:
      return { themeStyle: darkTheme, currentTheme: 'dark' };
    case THEME_MODE_LIGHT:
      return { themeStyle: lightTheme, currentTheme: 'light' };
    default:
      return state;
  }
}
