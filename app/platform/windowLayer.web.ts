import type { WindowLayerFeature } from './windowLayer.types';

export const WindowLayer: WindowLayerFeature['WindowLayer'] = null;
