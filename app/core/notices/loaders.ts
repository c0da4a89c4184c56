import { AppEventBus } from '@/core/eventBus';

export const LOADER_EVENT = 'changeLoadingEffect';
export const BOUNCING_LOADER_EVENT = 'BOUNCING_LOADER';

/** The two application-wide loaders. Nothing is counted: the last call wins. */
export const GlobalLoader = {
  showLoader: () => AppEventBus.emit(LOADER_EVENT, { isVisible: true }),
  hideLoader: () => AppEventBus.emit(LOADER_EVENT, { isVisible: false }),
  showBouncingLoader: () => AppEventBus.emit(BOUNCING_LOADER_EVENT, true),
  hideBouncingLoader: () => AppEventBus.emit(BOUNCING_LOADER_EVENT, false),
};
