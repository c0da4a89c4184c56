/*
 * Shows notices in place of the list of updates: no network, no updates yet, or a failed loading.
 * Each exported view picks the height, picture and words and leaves the drawing to
 * MedUpdatesNotice, which takes its colours from the theme in the store. A change to the layout
 * there therefore reaches all three.
 */
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FailedArt } from '@/assets/art/FailedArt';
import { NoMedUpdatesArt } from '@/assets/art/NoMedUpdatesArt';
import { SCREEN_HEIGHT } from '@/components/size';
import { Text } from '@/components/Text';
import { useAppSelector } from '@/core/store/hooks';
import { palette, typography } from '@/core/theme';

export function MedUpdatesNetworkErrorView() {
  return (
    <MedUpdatesNotice
      height={SCREEN_HEIGHT - 150}
      picture={<FailedArt width={230} height={110} />}
      heading="Something is wrong with network"
      text="Refresh The Page To Resolve The Network The Issue, If Not, Restart The App"
    />
  );
}

/**
 * The default stands in only for an undefined text; an empty string is shown as it is.
 */
export function MedUpdatesNoDataView({
  text = 'You will see all NVR Med updates here once they are added by the Noverra team.',
}) {
  return (
    <MedUpdatesNotice
      height={SCREEN_HEIGHT - 300}
      picture={<NoMedUpdatesArt width={230} height={110} />}
      heading="No Med Updates"
      text={text}
    />
  );
}

/** Stands where updates would be that could not be loaded; its child is the way to try again. */
export function MedUpdatesFailedView({ children }: { children: ReactNode }) {
  return (
    <MedUpdatesNotice
      height={SCREEN_HEIGHT - 300}
      picture={<FailedArt width={230} height={110} />}
      heading="The updates could not be loaded"
      text="Please check your connection and try again"
    >
      {children}
    </MedUpdatesNotice>
  );
}

interface Props {
  /**
   * Fixed height of the box, in which the content is centred. With a SCREEN_HEIGHT of 800 the
   * network notice gets 650 and the other two 500.
   */
  height: number;
  picture: ReactElement;
  heading: string;
  text: string;
  /**
   * Drawn below the text and centred with it; only the failed notice passes any.
   */
  children?: ReactNode;
}

function MedUpdatesNotice({ height, picture, heading, text, children }: Props) {
  const { themeStyle, currentTheme } = useAppSelector((state) => state.ThemeReducer);
  // BW_Color may be undefined, and then the heading gets no colour from here and keeps the one
  // Text gives it.
  const { containerBackground, BW_Color } = themeStyle;
  return (
    <View style={[styles.box, { height, backgroundColor: containerBackground }]}>
      {picture}
      <Text style={[styles.heading, BW_Color !== undefined && { color: BW_Color }]}>{heading}</Text>
      <Text style={[styles.text, currentTheme === 'dark' && styles.textOnDark]}>{text}</Text>
      {children}
    </View>
  );
}

/**
 * The order in the style lists matters: textOnDark has to follow text, whose grey it overrides in
 * the dark theme.
 */
const styles = StyleSheet.create({
  box: { width: '100%', alignItems: 'center', justifyContent: 'center' },
  heading: {
    width: 200,
    marginVertical: 20,
    fontSize: 18,
    fontFamily: typography.secondary,
    textAlign: 'center',
  },
  text: { width: 250, fontSize: 12, color: palette.brownishGrey, textAlign: 'center' },
  textOnDark: { color: palette.warmGrey5 },
});
