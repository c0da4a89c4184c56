import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { Button } from '@/components/Button';
import { chooseFirst } from '@/core/navigation/firstLandingState';
import { palette } from '@/core/theme';
import { isTabletDevice } from '@/platform/device';
import { BOOKING, Landing } from '@/screens/auth/parts/Landing';

/**
 * The landing of "Login", drawn before the application has started. It can be pressed at once; for the
 * moment that it stands it doesn't scroll.
 */
export function FirstLanding() {
  const { width, height } = useWindowDimensions();
  const [choice, setChoice] = useState<string>();
  const choose = (next: string) => {
    setChoice(next);
    chooseFirst(next);
  };
  const { top = 0, ...sides } = initialWindowMetrics?.insets ?? {};
  return (
    <View style={styles.page}>
      <View style={{ height: top, backgroundColor: palette.primaryDark }} />
      <View style={margins(sides)}>
        <Landing
          isTablet={isTabletDevice()}
          isLandScape={width > height}
          onChoose={choose}
          waitingFor={choice}
          booking={
            <Button
              variant="secondary"
              title="Book Appointment"
              loading={choice === BOOKING}
              onPress={() => choose(BOOKING)}
            />
          }
        />
      </View>
    </View>
  );
}

const margins = ({ left = 0, right = 0, bottom = 0 }) => ({
  marginLeft: left,
  marginRight: right,
  marginBottom: bottom,
});

const styles = StyleSheet.create({
  page: { position: 'absolute', inset: 0, overflow: 'hidden', backgroundColor: palette.white },
});
