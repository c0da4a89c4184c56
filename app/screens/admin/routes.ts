import type { FeatureRoutes } from '@/core/navigation/screenLoader';

export const adminRoutes: FeatureRoutes = {};
