import type { ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { TitleBar } from '@/components/headers/TitleBar';
import { KeyboardAvoider } from '@/components/KeyboardAvoider';
import { useInsets } from '@/components/useInsets';
import { palette } from '@/core/theme';

interface Props {
  title: string;
  goBack: () => void;
  children: ReactNode;
}

/** A page of its own inside a system modal. A touch beside its controls hides the keyboard. */
export function ModalPage({ title, goBack, children }: Props) {
  const insets = useInsets();
  const hideKeyboard = () => {
    Keyboard.dismiss();
    return false;
  };
  return (
    <KeyboardAvoider style={styles.page}>
      <View style={[styles.statusBar, { height: insets.top }]} />
      <View
        style={[styles.page, { paddingLeft: insets.left, paddingRight: insets.right }]}
        onStartShouldSetResponder={hideKeyboard}
      >
        <TitleBar title={title} goBack={goBack} />
        {children}
      </View>
    </KeyboardAvoider>
  );
}

const styles = StyleSheet.create({
  statusBar: { backgroundColor: palette.primaryDark },
  page: { flex: 1, backgroundColor: palette.white },
});
