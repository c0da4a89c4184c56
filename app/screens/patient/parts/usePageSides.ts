import { useWindowSize } from '@/components/useWindowSize';

export const usePageSides = (): number => (useWindowSize().isTablet ? 24 : 16);
