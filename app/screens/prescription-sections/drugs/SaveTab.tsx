import { useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Newest } from '@/core/requests/ask';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

type Stage = 'idle' | 'saving' | 'saved';

/** How far a field's text is on its way into the doctor's own list. Typing starts anew. */
export function useOwnListSave(save: () => Promise<boolean>) {
  const [stage, setStage] = useState<Stage>('idle');
  const [saves] = useState(() => new Newest());
  return {
    stage,
    reset: () => {
      saves.cancel();
      setStage('idle');
    },
    start: async () => {
      if (!saves.isAbandoned || stage !== 'idle') return;
      const turn = saves.next();
      setStage('saving');
      const isSaved = await save();
      if (!turn.isCurrent()) return;
      saves.cancel();
      setStage(isSaved ? 'saved' : 'idle');
    },
  };
}

interface Props {
  /** What is saved, for a screen reader. */
  noun: string;
  stage: Stage;
  width: number;
  onPress: () => void;
}

/** The "Save" at the right end of a field. */
export function SaveTab({ noun, stage, width, onPress }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={stage === 'saved' ? `Saved ${noun}` : `Save ${noun}`}
      aria-busy={stage === 'saving'}
      style={({ pressed }) => [styles.tab, { width }, pressed && styles.pressed]}
      onPress={onPress}
    >
      {stage === 'saved' && <Icon name="check" color={palette.white} />}
      {stage === 'saving' && <ActivityIndicator color={palette.white} />}
      {stage === 'idle' && <Text variant="strong" text="Save" style={styles.text} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tab: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopRightRadius: 4,
    borderBottomRightRadius: 4,
    backgroundColor: palette.primary,
  },
  pressed: { opacity: 0.85 },
  text: { color: palette.white },
});
