import { GlobalLoader } from '@/core/notices/loaders';
import { showSnackBar } from '@/core/notices/snackbar';
import { whileWaiting } from '@/core/notices/waiting';
import { palette } from '@/core/theme';
import { Newest } from './ask';
import { type Failure, type Need, runLoad } from './load';

const say = ({ message }: Failure) => showSnackBar(message, palette.lightRed);

/** Several requests for one press, under one loader. The first that fails ends them, and is said. */
export async function inOneGo<Data>(
  steps: (need: Need) => Promise<Data>,
  onFailure: (failure: Failure) => void = say,
  newest = new Newest(),
): Promise<Data | undefined> {
  GlobalLoader.showLoader();
  const outcome = await whileWaiting(runLoad(newest, steps));
  if (!outcome) return undefined;
  GlobalLoader.hideLoader();
  if (outcome.ok) return outcome.data;
  onFailure(outcome.failure);
}
