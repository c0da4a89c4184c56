/*
 * Shows the chosen relationship in what looks like a text field but works as a button. Pressing it
 * opens the sheet, whose choice goes into the shared form through `change`; the name shown is then
 * derived from the form again.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { ErrorLine } from '@/components/form/ErrorLine';
import { Icon } from '@/components/Icon';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { Field } from '../parts/Field';
import { RelationshipModal } from './RelationshipModal';
import { RELATIONSHIPS } from './relationship';
import type { Relationship } from './useRelationship';

/** How the one who books stands to the patient. It is chosen in a sheet. */
export function RelationshipField({ relationship }: { relationship: Relationship }) {
  const { form, errors, change } = relationship;
  const [isOpen, setIsOpen] = useState(false);
  // Local to this mount: a relationship the form already had shows its name, yet the title still
  // asks to select one until something is picked here.
  const [wasPicked, setWasPicked] = useState(false);
  // Codes start at 1, the list at 0: code 2 reads index 1, 'Healthcare Professional'. SELF (0) and
  // UNSAID (-1) read indexes -1 and -2, which don't exist, and give an empty name.
  const name = RELATIONSHIPS[form.registration_type - 1] ?? '';
  const title = wasPicked ? 'Relationship' : 'Select the relationship';
  // The field is for display only, closed to touch, focus and screen readers; the Pressable laid
  // over it takes the press and carries the label.
  return (
    <Appear>
      <View>
        <View aria-hidden pointerEvents="none">
          <Field
            title={title}
            isRequired
            value={name}
            onChange={() => {}}
            input={{ editable: false, tabIndex: -1 }}
            after={<Icon name="chevron-down" color={palette.black} style={{ marginRight: 8 }} />}
          />
        </View>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={name ? `${title}: ${name}` : title}
          style={StyleSheet.absoluteFill}
          onPress={() => {
            Keyboard.dismiss();
            setIsOpen(true);
          }}
        />
      </View>
      <ErrorLine text={errors.registration_type} />
      {isOpen && (
        <RelationshipModal
          registration_type={form.registration_type}
          close={() => setIsOpen(false)}
          selectedRelationship={(registration_type) => {
            change({ registration_type });
            setWasPicked(true);
          }}
        />
      )}
    </Appear>
  );
}
