import { browserStore } from './browserStore.web';
import type { FastStore } from './fastStore.types';

export const fastStore: FastStore = browserStore('fast');
