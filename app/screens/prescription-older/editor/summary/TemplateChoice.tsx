import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Checkbox } from '@/components/form/Checkbox';
import { RequiredMark } from '@/components/form/RequiredMark';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Pressable } from '@/platform/pressable';
import { useIsSessionEndAsked } from '@/screens/consultation/SessionEndSheet';
import { Field } from '../parts/Field';
import { InformationSheet } from './InformationSheet';

interface Props {
  /** Absent while no template is to be saved. */
  name: string | undefined;
  error: string;
  onChange: (name: string | undefined) => void;
}

export function TemplateChoice({ name, error, onChange }: Props) {
  const [isShowTemplateInfo, setIsShowTemplateInfo] = useState(false);
  const isSessionEndAsked = useIsSessionEndAsked();
  return (
    <>
      <View style={styles.row}>
        <Checkbox
          multiline
          text="Save template for future prescriptions for doing this tele consult."
          value={name !== undefined}
          style={styles.box}
          onToggle={(isTicked) => onChange(isTicked ? '' : undefined)}
        />
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="About templates"
          style={styles.information}
          onPress={() => {
            Keyboard.dismiss();
            setIsShowTemplateInfo(true);
          }}
        >
          <Icon name="information-outline" size={20} />
        </Pressable>
      </View>
      {name !== undefined && (
        <View style={styles.section}>
          <Text variant="secondary">
            Template Name <RequiredMark />
          </Text>
          <Field title="Write Template name" value={name} error={error} onChangeText={onChange} />
        </View>
      )}
      {isShowTemplateInfo && !isSessionEndAsked && (
        <InformationSheet onClose={() => setIsShowTemplateInfo(false)} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  box: { flex: 1 },
  information: { width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
  section: { gap: 8 },
});
