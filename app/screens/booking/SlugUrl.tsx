import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Button } from '@/components/Button';
import { deferred } from '@/core/navigation/deferred';
import type { ScreenProps } from '@/core/navigation/navigate';

const DoctorLinkSheet = deferred(() => import('./search/DoctorLinkSheet'), 'DoctorLinkSheet');

interface Props {
  /** The properties of the screen that shows the button. */
  navigationProps: ScreenProps;
  bookAppointmentMainButton?: StyleProp<ViewStyle>;
  buttonStylingBook?: StyleProp<ViewStyle>;
}

/** "Book Appointment" for somebody who isn't signed in but has a doctor's link, or knows the name. */
export function SlugUrl({ navigationProps, bookAppointmentMainButton, buttonStylingBook }: Props) {
  const [isOpen, setIsOpen] = useState(false);
  const [wasOpened, setWasOpened] = useState(false);
  return (
    <View style={buttonStylingBook}>
      <Button
        variant="secondary"
        title="Book Appointment"
        style={bookAppointmentMainButton}
        onPress={() => {
          setWasOpened(true);
          setIsOpen(true);
        }}
      />
      {wasOpened && (
        <DoctorLinkSheet
          navigation={navigationProps.navigation}
          isOpen={isOpen}
          onClose={() => setIsOpen(false)}
        />
      )}
    </View>
  );
}
