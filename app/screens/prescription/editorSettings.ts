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
import type { ErxMenuOptions } from './menuOptions';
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

export function applyEditorSettings({
  filter_options,
}: Pick<ErxUserSettings, 'filter_options'>): void {
  putOptions(filter_options);
  AppStore.dispatch({ type: CREATE_CHART_SETTINGS_MENU, payload: filter_options.GrowthChart });
}

/** Asks for something that the backend makes by the settings, once those on their way have arrived. */
export const afterSettingsSaves = <Reply>(request: () => Promise<Reply>) =>
  saveInTurn(SETTINGS, async () => undefined).then(request);

/** By the options on show: what was switched there on a sheet, for the next save. */
const unsaved = new WeakMap<ErxMenuOptions, ErxMenuOptions>();

function show(changes: ErxMenuOptions, forNextSave?: ErxMenuOptions): void {
  const before = currentPrescription().selectedMenuOptions;
  const after = patched(before, changes);
  unsaved.set(after, patched(unsaved.get(before) ?? {}, forNextSave));
  putOptions(after);
}

/** Shows a change of the sections at once. The next save takes it along. */
export const changeMenuOptions = (changes: ErxMenuOptions) => show(changes, changes);

/**
 * Settings are saved whole, so the stored ones are read first: what isn't changed here stays as it is.
 * A change that can't be saved is taken back; what a sheet has switched waits for the next save.
 */
export async function saveEditorSettings(
  { options, default_erx_template_id }: SettingsChange = {},
  { say = true } = {},
): Promise<boolean> {
  const owner = currentPrescriber();
  const { prescription_id, selectedMenuOptions: before } = currentPrescription();
  const changes = patched(unsaved.get(before) ?? {}, options);
  if (options) show(options);

  const { selectedMenuOptions: shown } = currentPrescription();
  const save = () =>
    saveInTurn(SETTINGS, async (cancelToken): Promise<ReplyOf<typeof postUserSettings>> => {
      const stored = await readEditorSettings(owner);
      if (!stored) throw SAVE_FAILED;
      return postUserSettings({
        clinic_id: owner.clinic_id,
        user_id: owner.user_id,
        filter_options: optionsToWire(patched(stored.filter_options, changes)),
        section_type: 'ePrescriptions',
        sort_options: stored.sort_options,
        default_erx_template_id: default_erx_template_id ?? stored.default_erx_template_id,
        cancelToken,
      });
    });
  const { ok, reply } = await ask(save, { say: false });

  if (!ok && say) showSnackBar(reply?.message || SAVE_FAILED, palette.lightRed);
  if (currentPrescription().prescription_id !== prescription_id) return ok;
  if (!ok && options) show(formerValues(before, options));
  // Whatever was switched since has a save of its own to come.
  const saved =
    ok && currentPrescription().selectedMenuOptions === shown && reply.data?.filter_options;
  if (saved) applyEditorSettings({ filter_options: optionsFromWire(saved) });
  return ok;
}
