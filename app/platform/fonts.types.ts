/** Registers the application's faces; true as soon as screens may be drawn. */
export type UseFonts = () => boolean;
