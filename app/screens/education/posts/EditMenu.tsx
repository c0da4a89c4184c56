import type { StyleProp, ViewStyle } from 'react-native';
import { FloatingMenu, type MenuEntry } from '@/components/FloatingMenu';
import { palette } from '@/core/theme';

interface Props {
  /** Follows "Edit" and "Delete". */
  noun?: string;
  /** Where it hangs in its parent. */
  style: StyleProp<ViewStyle>;
  onEdit: () => void;
  onDelete: () => void;
  /** Called before the other two as well. */
  onClose: () => void;
}

export function EditMenu({ noun, style, onEdit, onDelete, onClose }: Props) {
  const entry = (verb: string, look: Pick<MenuEntry, 'icon' | 'color'>, action: () => void) => ({
    ...look,
    label: noun ? `${verb} ${noun}` : verb,
    onPress: () => {
      onClose();
      // The menu gives the focus back when it goes; a field that opens takes it after that.
      setTimeout(action);
    },
  });
  return (
    <FloatingMenu
      label={`${noun ?? 'Post'} options`}
      style={style}
      entries={[
        entry('Edit', { icon: 'pencil-outline' }, onEdit),
        entry('Delete', { icon: 'trash-can-outline', color: palette.red2 }, onDelete),
      ]}
      onClose={onClose}
    />
  );
}
