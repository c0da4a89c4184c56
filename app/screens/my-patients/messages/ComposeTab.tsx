import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { ChoiceList } from '@/components/form/ChoiceList';
import { FloatingTitle } from '@/components/form/FloatingTitle';
import { TextEntry } from '@/components/form/TextEntry';
import { Icon, type IconName } from '@/components/Icon';
import { FailedLine } from '@/components/lists/FailedLine';
import { Text } from '@/components/Text';
import type { Load } from '@/core/requests/useLoaded';
import { staffAccessPermissions } from '@/core/session/permissions';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { CareTemplate } from '../records';
import { MESSAGE_LIMIT } from './sending';

/** More than the field's lines can show; thousands of names would only slow it down. */
const SHOWN_CHARACTERS = 600;

interface Props {
  messageToPeople: string;
  openMessageDrawer: () => void;
  templates: Load<CareTemplate[]>;
  template?: CareTemplate;
  onTemplate: (template: CareTemplate) => void;
  message: string;
  onMessage: (text: string) => void;
  onSend: () => void;
}

/** To whom, from which template, and what. */
export function ComposeTab(props: Props) {
  const { messageToPeople, templates, template, message } = props;
  const [isListOpen, setIsListOpen] = useState(false);
  const offered = templates.face === 'ready' ? templates.data : [];
  return (
    <Card style={styles.card}>
      <ChoiceField
        title="Select Patient(s) Or Group"
        value={messageToPeople.slice(0, SHOWN_CHARACTERS)}
        icon="plus-circle-outline"
        onPress={props.openMessageDrawer}
      />
      {templates.face === 'failed' ? (
        <FailedLine text="The templates could not be loaded" onRetry={templates.reload} />
      ) : (
        <View>
          <ChoiceField
            title="Select Template"
            value={template?.title ?? ''}
            icon={isListOpen ? 'chevron-up' : 'chevron-down'}
            onPress={() => setIsListOpen(!isListOpen)}
          />
          {isListOpen && (
            <ChoiceList
              choices={offered.map(({ title }, index) => ({ label: title, index }))}
              isLoading={templates.face === 'loading'}
              style={styles.list}
              onChoose={(index) => {
                setIsListOpen(false);
                props.onTemplate(offered[index]);
              }}
            />
          )}
        </View>
      )}
      <View>
        <View>
          <TextEntry
            isRequired
            multiline
            title="Message"
            maxLength={MESSAGE_LIMIT}
            value={message}
            onChange={props.onMessage}
            textInputStyles={styles.message}
          />
        </View>
        <Text variant="caption" style={styles.count}>
          {`Character left: ${MESSAGE_LIMIT - message.length}`}
        </Text>
      </View>
      <Button
        title="Send Message"
        disabled={!staffAccessPermissions.send_message_allow}
        onPress={props.onSend}
      />
    </Card>
  );
}

interface FieldProps {
  title: string;
  value: string;
  icon: IconName;
  onPress: () => void;
}

/** Looks like the fields around it, and opens the choice of its value. */
function ChoiceField({ title, value, icon, onPress }: FieldProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={value ? `${title}, ${value}` : title}
      style={styles.field}
      onPress={() => {
        Keyboard.dismiss();
        onPress();
      }}
    >
      <Text variant="input" numberOfLines={4} text={value} style={styles.value} />
      <Icon name={icon} />
      <FloatingTitle
        isRequired
        title={title}
        raised={value !== ''}
        fontSize={value ? 12 : 15}
        color={palette.brownishGrey}
        width={0}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16, margin: 16, paddingTop: 20, paddingBottom: 20 },
  field: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey12,
  },
  value: { flex: 1, marginVertical: 16, marginHorizontal: 15 },
  // Half a row says that there are more.
  list: { position: 'relative', top: 0, maxHeight: 130, marginTop: 4 },
  message: { minHeight: 144 },
  count: { textAlign: 'right' },
});
