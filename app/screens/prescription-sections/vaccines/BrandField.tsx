import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { ChoiceList } from '@/components/form/ChoiceList';
import { FailedLine } from '@/components/lists/FailedLine';
import { ChosenBox } from '../frame/Choices';
import { LineBox } from '../frame/LineBox';
import type { BrandChoice } from './useBrand';

const LABEL = 'Vaccine Brand';

/** A brand of the list, or after "Other" one that is typed. */
export function BrandField({ choice, isReadOnly }: { choice: BrandChoice; isReadOnly: boolean }) {
  const { load, brands, brand, isFreeText } = choice;
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View>
      {isFreeText ? (
        <LineBox
          accessibilityLabel={LABEL}
          placeholder={LABEL}
          autoFocus={choice.wantsFocus}
          editable={!isReadOnly}
          value={brand?.name ?? ''}
          onChangeText={(name) => {
            choice.type(name);
            setIsOpen(false);
          }}
          onFocus={() => setIsOpen(true)}
          onBlur={() => setIsOpen(false)}
        />
      ) : (
        <ChosenBox
          label={LABEL}
          placeholder={LABEL}
          value={brand?.name ?? ''}
          isOpen={isOpen}
          disabled={isReadOnly}
          onPress={() => {
            Keyboard.dismiss();
            setIsOpen(!isOpen);
          }}
        />
      )}
      {isOpen && !isReadOnly && (
        <ChoiceList
          choices={brands
            .map(({ name }, index) => ({ label: name, index }))
            .filter(({ index }) => brands[index].id !== brand?.id)}
          isLoading={load.face === 'loading'}
          style={styles.list}
          onChoose={(index) => {
            choice.pick(brands[index]);
            setIsOpen(false);
          }}
        />
      )}
      {isOpen && load.face === 'failed' && (
        <FailedLine
          text="The brands could not be loaded"
          style={styles.list}
          onRetry={load.reload}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { position: 'relative', top: 0, marginTop: 6, zIndex: 0 },
});
