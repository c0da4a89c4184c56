import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useKeepSnackbarAbove } from '@/components/notices/snackbarClearance';
import { useInputInView } from '@/components/useInputInView';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';

/** Content that scrolls above buttons that stay. A touch beside its controls hides the keyboard. */
export function FormPage({ children, buttons }: { children: ReactNode; buttons?: ReactNode }) {
  const { scrollProps } = useInputInView();
  const sides = { paddingHorizontal: useWindowSize().isTablet ? 24 : 16 };
  const [buttonsHeight, setButtonsHeight] = useState(0);
  useKeepSnackbarAbove(buttonsHeight);
  return (
    <>
      <ScrollView
        {...scrollProps}
        style={styles.page}
        contentContainerStyle={[styles.content, sides]}
      >
        {children}
      </ScrollView>
      {buttons ? (
        <View
          style={[styles.buttons, sides]}
          onLayout={({ nativeEvent }) => setButtonsHeight(nativeEvent.layout.height)}
        >
          {buttons}
        </View>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1, gap: 16, paddingVertical: 16 },
  buttons: {
    gap: 8,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
});
