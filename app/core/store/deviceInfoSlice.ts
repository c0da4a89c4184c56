import type { Action } from './action';

export const SET_IS_NET_CONNECTED = 'SET_IS_NET_CONNECTED';
export const SET_IS_TABLET = 'SET_IS_TABLET';
export const SET_SCREEN_HEIGHT = 'SET_SCREEN_HEIGHT';
export const SET_SCREEN_WIDTH = 'SET_SCREEN_WIDTH';
export const SET_IS_LANDSCAPE = 'SET_IS_LANDSCAPE';
export const SET_HEIGHT_WIDTH = 'SET_HEIGHT_WIDTH';

export interface DeviceInfoState {
  isNetworkConnected: boolean;
  isTablet: boolean;
  screenHeight: number | '';
  screenWidth: number | '';
  isLandScape: boolean;
}

const initialState: DeviceInfoState = {
  isNetworkConnected: true,
  isTablet: false,
  screenHeight: '',
  screenWidth: '',
  isLandScape: false,
};

export function DeviceInfoReducer(
  state: DeviceInfoState = initialState,
  action: Action,
): DeviceInfoState {
  const { type, payload } = action;
  switch (type) {
    case SET_IS_NET_CONNECTED:
      return { ...state, isNetworkConnected: payload };
    case SET_IS_TABLET:
      return { ...state, isTablet: payload };
    case SET_SCREEN_HEIGHT:
      return payload ? { ...state, screenHeight: payload } : state;
    case SET_SCREEN_WIDTH:
      return payload ? { ...state, screenWidth: payload } : state;
    case SET_IS_LANDSCAPE:
      return { ...state, isLandScape: payload };
    case SET_HEIGHT_WIDTH: {
      const { height, width } = payload;
      if (height === state.screenHeight && width === state.screenWidth) return state;
      return { ...state, screenHeight: height, screenWidth: width, isLandScape: width > height };
    }
    default:
      return state;
  }
}
