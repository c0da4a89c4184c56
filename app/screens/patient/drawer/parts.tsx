import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Badge } from '@/components/Badge';
import { FloatingMenu, type MenuEntry } from '@/components/FloatingMenu';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { getFileImagePath } from '@/core/records/fileTypes';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { DrawerFile } from './rows';

/** The three dots of one file. */
export interface FileMenu {
  isOpen: boolean;
  toggle: () => void;
  entries: MenuEntry[];
}

/** Puts the icon of a button, not its room, at the edge. */
export const flushRight = { marginRight: -10 };

const Options = ({ name, menu }: { name: string; menu: FileMenu }) => (
  <>
    <IconButton
      icon="dots-horizontal"
      style={flushRight}
      label={`Options of ${name}`}
      onPress={menu.toggle}
    />
    {menu.isOpen && (
      <FloatingMenu
        label={`Options of ${name}`}
        entries={menu.entries}
        style={styles.menu}
        onClose={menu.toggle}
      />
    )}
  </>
);

interface HeadingProps {
  text: string;
  menu?: FileMenu;
  children?: ReactNode;
}

export const Heading = ({ text, menu, children }: HeadingProps) => (
  <View style={styles.heading}>
    <Text variant="secondary" accessibilityRole="header" style={styles.wide}>
      {text}
    </Text>
    {children}
    {menu && <Options name={text} menu={menu} />}
  </View>
);

export const Nothing = ({ text }: { text: string }) => <Text style={styles.nothing}>{text}</Text>;

interface RowProps {
  file: DrawerFile;
  lines: string[];
  isNew?: boolean;
  menu: FileMenu;
  onOpen: () => void;
}

export function FileRow({ file: { name, type }, lines, isNew, menu, onOpen }: RowProps) {
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={isNew ? `${name}, new` : name}
        style={({ pressed }) => [styles.file, pressed && styles.pressed]}
        onPress={onOpen}
      >
        <Image
          accessible={false}
          source={getFileImagePath(type.toLowerCase())}
          style={styles.sign}
        />
        <View style={styles.wide}>
          <Text variant="strong" numberOfLines={1}>
            {name}
          </Text>
          {lines.filter(Boolean).map((line) => (
            <Text key={line} variant="caption">
              {line}
            </Text>
          ))}
        </View>
        {isNew && (
          <View>
            <Badge text="new" />
          </View>
        )}
      </Pressable>
      <Options name={name} menu={menu} />
    </View>
  );
}

const styles = StyleSheet.create({
  menu: { top: 44 },
  heading: { minHeight: 44, flexDirection: 'row', alignItems: 'center', marginTop: 8 },
  wide: { flex: 1 },
  nothing: { marginBottom: 8, color: palette.brownishGrey },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
  },
  file: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  pressed: { opacity: 0.6 },
  sign: { width: 30, height: 30 },
});
