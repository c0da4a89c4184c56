import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Badge } from '@/components/Badge';
import { FloatingMenu } from '@/components/FloatingMenu';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { getFileImagePath } from '@/core/records/fileTypes';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { DrawerFile } from './rows';
import { type DrawerProps, openFile, useMenu } from './useFiles';

/** Puts the icon of a button, not its room, at the edge. */
export const flushRight = { marginRight: -10 };

interface FileProps {
  drawer: DrawerProps;
  file: DrawerFile;
  mayShare?: boolean;
}

export function Options({ drawer, file, mayShare }: FileProps) {
  const { isOpen, setIsOpen, entries } = useMenu(drawer, file, mayShare);
  const label = `Options of ${file.name}`;
  return (
    <>
      <IconButton
        icon="dots-horizontal"
        style={flushRight}
        label={label}
        onPress={() => setIsOpen(true)}
      />
      {isOpen && (
        <FloatingMenu
          label={label}
          entries={entries}
          style={styles.menu}
          onClose={() => setIsOpen(false)}
        />
      )}
    </>
  );
}

export const Heading = ({ text, children }: { text: string; children?: ReactNode }) => (
  <View style={styles.heading}>
    <Text variant="secondary" accessibilityRole="header" style={styles.wide}>
      {text}
    </Text>
    {children}
  </View>
);

export const Nothing = ({ text }: { text: string }) => <Text style={styles.nothing}>{text}</Text>;

interface RowProps extends FileProps {
  lines: string[];
  isNew?: boolean;
}

export function FileRow({ lines, isNew, ...options }: RowProps) {
  const { drawer, file } = options;
  const { name, type } = file;
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={isNew ? `${name}, new` : name}
        style={({ pressed }) => [styles.file, pressed && styles.pressed]}
        onPress={() => openFile(drawer, file)}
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
      <Options {...options} />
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
