import type { Action } from './action';

/** Dispatched when nobody is signed in any more. It also stops the workers' running work. */
export const SESSION_ENDED = 'SESSION_ENDED';

/** What belongs to the device and not to a user. */
const kept = ['DeviceInfoReducer', 'ThemeReducer', 'UploadFileReducer'];

/** Lets every other slice begin anew: the next user must not meet the patients of the last one. */
export function forgetAtSessionEnd<State extends object>(
  reducer: (state: State | undefined, action: Action) => State,
): typeof reducer {
  return (state, action) => {
    if (action.type !== SESSION_ENDED || !state) return reducer(state, action);
    const remaining = Object.entries(state).filter(([slice]) => kept.includes(slice));
    return reducer(Object.fromEntries(remaining) as State, action);
  };
}
