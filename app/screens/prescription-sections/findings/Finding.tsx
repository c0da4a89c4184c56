import { type Ref, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { put } from '@/core/store/put';
import { typedSentence } from '@/core/text';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import type { TermChip } from '@/screens/prescription/types';
import { NoteBox } from '../frame/NoteBox';
import { markTemplateChanged, usePrescription } from '../frame/prescriptionState';
import type { TagInputHandle } from '../terms/TagTextInput';
import { TermField } from '../terms/TermField';
import { type FindingKind, finding, findingKinds } from './findings';

interface Props {
  kind: FindingKind;
  position: number;
  onDelete: () => void;
  ref?: Ref<TagInputHandle>;
}

/** One diagnosis or examination: a single term, and what the doctor says about it. */
export function Finding({ kind, position, onDelete, ref }: Props) {
  const { list, replace, noun, headingStart, name, from, searchPath } = findingKinds[kind];
  const titles = usePrescription(
    (prescription) => prescription[list].map(({ title }) => title ?? ''),
    shallowEqual,
  );
  const [chips, others] = useMemo(() => {
    const title = titles[position];
    return [title ? [{ title }] : [], titles.filter((_, at) => at !== position)];
  }, [titles, position]);
  const label = `${noun} ${position + 1}`;

  /** A new term takes the place of the old one. */
  const choose = (reported: TermChip[]) => {
    const items = currentPrescription()[list];
    const title = reported.at(-1)?.title;
    put(
      replace,
      items.map((item, at) => (at === position ? finding(title, item.description ?? '') : item)),
    );
    markTemplateChanged();
  };

  return (
    <View>
      <View style={styles.heading}>
        <Text variant="strong">{`${headingStart}${position + 1}`}</Text>
        <IconButton
          icon="trash-can-outline"
          label={`Delete ${label}`}
          hitSlop={{ top: 4, bottom: 4 }}
          size={20}
          style={styles.delete}
          onPress={onDelete}
        />
      </View>
      <TermField
        ref={ref}
        label={label}
        placeholder={noun}
        name={`${name}${position}`}
        from={from}
        searchPath={searchPath}
        searchesAsTyped
        chips={chips}
        alsoTaken={others}
        onChange={choose}
      />
      <Description kind={kind} position={position} label={`Description of ${label}`} />
    </View>
  );
}

function Description({
  kind,
  position,
  label,
}: Pick<Props, 'kind' | 'position'> & { label: string }) {
  const { list, describe, description, placeholder, maxLength } = findingKinds[kind];
  return (
    <NoteBox
      accessibilityLabel={label}
      height={100}
      placeholder={placeholder}
      maxLength={maxLength}
      value={usePrescription((prescription) => prescription[list][position]?.description ?? '')}
      style={styles.description}
      onChangeText={(text) => put(describe, description(typedSentence(text), position))}
    />
  );
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: 8,
  },
  delete: { height: 36, marginVertical: -8, marginRight: -12 },
  description: { marginTop: -1, borderTopLeftRadius: 0, borderTopRightRadius: 0 },
});
