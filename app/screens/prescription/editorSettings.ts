import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { AppStore } from '@/core/store/store';
import { palette } from '@/core/theme';
import { getUserSettings, postUserSettings } from '@/services/prescription';
import type { ReplyOf } from '@/services/request';
import { currentPrescription } from './currentPrescription';
import {
  type ErxUserSettings,
  formerValues,
  optionsFromWire,
  optionsToWire,
  patched,
  settingsOf,
} from './menu/settingsWire';
import { type ErxMenuOptions, initialMenuOptions } from './menuOptions';
import { currentPrescriber, type Prescriber } from './prescriber';
import { saveInTurn } from './saveInTurn';
import { CREATE_CHART_SETTINGS_MENU, SET_PRESCRIPTION_MENU_OPTION } from './slice';

export { type ErxUserSettings, settingsOf };

export interface SettingsChange {
  /** By section, only the flags that change. */
  options?: ErxMenuOptions;
  default_erx_template_id?: string;
}

const SETTINGS = 'editor settings';
const SAVE_FAILED = 'The settings could not be saved';

const putOptions = (payload: ErxMenuOptions) =>
  AppStore.dispatch({ type: SET_PRESCRIPTION_MENU_OPTION, payload });

/** Nothing when they can't be had. A doctor who has never saved any gets the defaults. */
export async function readEditorSettings(
  owner: Prescriber = currentPrescriber(),
): Promise<ErxUserSettings | undefined> {
  const { reply } = await ask(() => getUserSettings(owner), { say: false });
  return settingsOf(reply);
}

export function applyEditorSettings({ filter_options }: ErxUserSettings): void {
  putOptions(filter_options);
  AppStore.dispatch({ type: CREATE_CHART_SETTINGS_MENU, payload: filter_options.GrowthChart });
}

/** Asks for something that the backend makes by the settings, once those on their way have arrived. */
export const afterSettingsSaves = <Reply>(request: () => Promise<Reply>) =>
  saveInTurn(SETTINGS, async () => undefined).then(request);

/** Options that were changed while the stored ones were unknown: only their changes may be saved. */
const ofUnknownBase = new WeakSet<ErxMenuOptions>([initialMenuOptions]);

/** Shows a change of the sections at once, without saving it. */
export function changeMenuOptions(changes: ErxMenuOptions): void {
  const before = currentPrescription().selectedMenuOptions;
  const after = patched(before, changes);
  if (ofUnknownBase.has(before)) ofUnknownBase.add(after);
  putOptions(after);
}

/**
 * Settings are saved whole, so the stored ones are read first: what isn't changed here stays as it is.
 * A change that can't be saved is taken back.
 */
export async function saveEditorSettings(
  { options: changes, default_erx_template_id }: SettingsChange = {},
  { say = true } = {},
): Promise<boolean> {
  const owner = currentPrescriber();
  const { prescription_id, selectedMenuOptions: before } = currentPrescription();
  const isOpen = () => currentPrescription().prescription_id === prescription_id;
  if (changes) changeMenuOptions(changes);

  let shown = currentPrescription().selectedMenuOptions;
  const save = () =>
    saveInTurn(SETTINGS, async (cancelToken): Promise<ReplyOf<typeof postUserSettings>> => {
      const stored = await readEditorSettings(owner);
      if (!stored) throw SAVE_FAILED;
      if (isOpen()) shown = currentPrescription().selectedMenuOptions;
      const base = ofUnknownBase.has(shown) ? stored.filter_options : shown;
      return postUserSettings({
        clinic_id: owner.clinic_id,
        user_id: owner.user_id,
        filter_options: optionsToWire(patched(base, changes)),
        section_type: 'ePrescriptions',
        sort_options: stored.sort_options,
        default_erx_template_id: default_erx_template_id ?? stored.default_erx_template_id,
        cancelToken,
      });
    });
  const { ok, reply } = await ask(save, { say: false });

  if (!ok && say) showSnackBar(reply?.message || SAVE_FAILED, palette.lightRed);
  if (!isOpen()) return ok;
  if (!ok && changes) changeMenuOptions(formerValues(before, changes));
  // Whatever was switched since has a save of its own to come.
  const saved =
    ok && currentPrescription().selectedMenuOptions === shown && reply.data?.filter_options;
  if (saved) putOptions(optionsFromWire(saved));
  return ok;
}
