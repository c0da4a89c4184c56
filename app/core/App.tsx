import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFonts } from '../platform/fonts';
import { deferred } from './deferred';
import { FirstLanding } from './FirstLanding';
import { endFirstLanding, useFirstLanding } from './firstLandingState';
import { OpeningFailed } from './OpeningScreen';
import { palette } from './theme';

const Application = deferred(() => import('./Application'), 'Application', { Failed });

/**
 * The root. Whoever isn't signed in can choose a role at once; the rest of the application starts
 * underneath and takes the choice over. Everybody else waits for it behind the splash colour.
 */
export function App() {
  const hasFonts = useFonts();
  const landing = useFirstLanding();
  const isDrawn = useIsDrawn(landing === 'shown');
  return (
    <View style={styles.page}>
      {hasFonts && (landing === 'over' || isDrawn) && <Application />}
      {hasFonts && landing === 'shown' && <FirstLanding />}
    </View>
  );
}

/** True once what is shown has reached the screen. */
function useIsDrawn(isShown: boolean): boolean {
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => {
    if (!isShown) return;
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => setIsDrawn(true));
    });
    return () => cancelAnimationFrame(frame);
  }, [isShown]);
  return isDrawn;
}

function Failed({ retry }: { retry: () => void }) {
  useEffect(() => void endFirstLanding(), []);
  return <OpeningFailed retry={retry} />;
}

const styles = StyleSheet.create({
  /** As the splash screens before and after it. */
  page: { flex: 1, backgroundColor: palette.oceanBlue },
});
