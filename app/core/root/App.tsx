import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { deferred } from '@/core/navigation/deferred';
import { endFirstLanding, useFirstLanding } from '@/core/navigation/firstLandingState';
import { OpeningFailed } from '@/core/navigation/OpeningScreen';
import { palette } from '@/core/theme';
import { useFonts } from '@/platform/fonts';
import { FirstLanding } from './FirstLanding';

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
