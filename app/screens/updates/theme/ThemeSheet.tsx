import { StyleSheet, View } from 'react-native';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { showSnackBar } from '@/core/notices/snackbar';
import { darkTheme, lightTheme, type ThemeStyle } from '@/core/store/themeSlice';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { chooseTheme, type ThemeName } from './themeStatus';
import { useMedTheme } from './useMedTheme';

const choices = [
  { name: 'light', title: 'Light', colors: lightTheme },
  { name: 'dark', title: 'Dark', colors: darkTheme },
] as const;

/** The choice between the light and the dark theme. */
export function ThemeSheet({ close }: { close: () => void }) {
  const theme = useMedTheme();
  const { isTablet } = useWindowSize();
  const ink = { color: theme.BW_Color };
  const choose = (name: ThemeName) =>
    chooseTheme(name).then(close, () =>
      showSnackBar('The theme could not be saved', palette.lightRed),
    );

  return (
    <DynamicCrossModal
      hideNotch
      scrolls
      onClose={close}
      onRequestClose={close}
      subContainerStyle={{ backgroundColor: theme.headerBackgroundColor }}
    >
      <Text variant="title" accessibilityRole="header" style={[styles.title, ink]}>
        Settings
      </Text>
      <View style={[styles.line, { backgroundColor: theme.modalseperator }]} />
      <Text variant="title" style={ink} text="Set Theme" />
      <View
        accessibilityRole="radiogroup"
        accessibilityLabel="Set Theme"
        style={[styles.choices, isTablet && styles.spread]}
      >
        {choices.map(({ name, title, colors }) => {
          const isChosen = theme.isDark === (name === 'dark');
          return (
            <Pressable
              key={name}
              accessibilityRole="radio"
              accessibilityLabel={title}
              aria-checked={isChosen}
              style={styles.choice}
              onPress={() => choose(name)}
            >
              <Preview colors={colors} isChosen={isChosen} />
              <Text style={[styles.name, ink]} text={title} />
              <View style={isChosen ? styles.chosen : styles.other}>
                {isChosen && <View style={styles.dot} />}
              </View>
            </Pressable>
          );
        })}
      </View>
    </DynamicCrossModal>
  );
}

/** A page of updates in miniature. */
function Preview({ colors, isChosen }: { colors: ThemeStyle; isChosen: boolean }) {
  const borderColor = isChosen ? palette.primary : palette.warmGrey12;
  return (
    <View style={[styles.preview, { borderColor, backgroundColor: colors.containerBackground }]}>
      {[palette.primary, palette.indicator].map((picture) => (
        <View key={picture} style={[styles.card, { backgroundColor: colors.swipeCardBackgrnd }]}>
          <View style={[styles.picture, { backgroundColor: picture }]} />
          <View style={styles.lines}>
            <View style={[styles.bar, { width: '70%', backgroundColor: colors.BW_Color }]} />
            <View style={[styles.bar, { backgroundColor: colors.seperatorLine }]} />
          </View>
        </View>
      ))}
    </View>
  );
}

const circle = { borderRadius: 11, alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  title: { fontSize: 25 },
  line: { height: StyleSheet.hairlineWidth, marginTop: 12, marginBottom: 16 },
  choices: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 16 },
  spread: { justifyContent: 'space-evenly' },
  choice: { alignItems: 'center', gap: 8 },
  name: { fontSize: 18 },
  chosen: { ...circle, width: 21, height: 21, backgroundColor: palette.primary },
  other: {
    ...circle,
    width: 20,
    height: 20,
    borderWidth: 1,
    borderColor: '#62657C',
    backgroundColor: palette.white,
  },
  dot: { ...circle, width: 7, height: 7, backgroundColor: palette.white },
  preview: { width: 150, height: 90, gap: 6, padding: 8, borderWidth: 2, borderRadius: 12 },
  card: { flex: 1, flexDirection: 'row', gap: 8, padding: 5, borderRadius: 6 },
  picture: { width: 30, borderRadius: 4 },
  lines: { flex: 1, justifyContent: 'center', gap: 5 },
  bar: { height: 4, borderRadius: 2 },
});
