import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomBar } from '@/components/BottomBar';
import { TitleBar } from '@/components/headers/TitleBar';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

interface Props {
  title?: string;
  /** Stands at the right end. */
  children?: ReactNode;
}

/** Above an article or a post. */
export function DarkBar({ title, goBack, children }: Props & { goBack: () => void }) {
  return (
    <View style={styles.dark}>
      <IconButton
        icon="arrow-left"
        label="Go back"
        color={palette.white}
        size={22}
        onPress={goBack}
      />
      <Text
        variant="secondary"
        accessibilityRole={title ? 'header' : undefined}
        numberOfLines={2}
        style={styles.darkTitle}
      >
        {title}
      </Text>
      {children}
    </View>
  );
}

export function CloseButton({ onPress }: { onPress: () => void }) {
  return (
    <IconButton icon="close" label="Close" color={palette.black} size={22} onPress={onPress} />
  );
}

/** Above the steps of writing a post, which are closed with a cross. */
export function StepBar({ title, close, children }: Props & { close?: () => void }) {
  return (
    <View style={styles.step}>
      {close && (
        <View style={styles.cross}>
          <CloseButton onPress={close} />
        </View>
      )}
      <TitleBar
        hideBack
        title={title}
        style={styles.stepTitle}
        titleStyle={{ marginLeft: close ? 8 : 16 }}
      >
        {children}
      </TitleBar>
    </View>
  );
}

const FOOT_HEIGHT = 68;

/** The next step, below whatever scrolls. */
export function FootBar({ children }: { children: ReactNode }) {
  return <BottomBar height={FOOT_HEIGHT}>{children}</BottomBar>;
}

const styles = StyleSheet.create({
  dark: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 8,
    backgroundColor: palette.black,
  },
  darkTitle: { flex: 1, marginHorizontal: 8, color: palette.white },
  step: { flexDirection: 'row', backgroundColor: palette.white },
  cross: {
    justifyContent: 'center',
    paddingLeft: 8,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
  },
  stepTitle: { flex: 1, width: 'auto', paddingRight: 8 },
});
