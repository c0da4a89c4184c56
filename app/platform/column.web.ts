import { Dimensions, type ScaledSize } from 'react-native';

/** A tablet's width, at which `browser.css` holds the page. */
const COLUMN_WIDTH = 820;

function narrow(size: ScaledSize): void {
  size.width = Math.min(size.width, COLUMN_WIDTH);
}

// The toolkit can't be told a size, but hands the same record to all who ask: ours and packages alike.
// This file is loaded before them, so that its listener is the first.
narrow(Dimensions.get('window'));
Dimensions.addEventListener('change', ({ window }) => narrow(window));
