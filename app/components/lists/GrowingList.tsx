/** The list for anything that can grow on a screen. */
export { FlashList as GrowingList } from '@shopify/flash-list';
