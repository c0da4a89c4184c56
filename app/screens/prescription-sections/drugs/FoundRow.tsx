import { StyleSheet } from 'react-native';
import { HighlightedText } from '@/components/HighlightedText';
import { Text } from '@/components/Text';

interface Props {
  title: string;
  search: string;
  entry: { packaging?: string; salt_composition?: string };
}

/** A drug or an instruction that a search has found. */
export function FoundRow({ title, search, entry }: Props) {
  const facts = [entry.packaging, entry.salt_composition].filter(Boolean).join(' • ');
  return (
    <>
      <HighlightedText text={title} search={search} style={styles.title} />
      {facts !== '' && <Text variant="caption">{facts}</Text>}
    </>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 16 },
});
