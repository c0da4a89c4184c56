/*
 * Shows a consent checkbox and, below it, one of three states: an editor for the number, a line
 * with the current number and a pencil, or nothing. It has no state of its own. The owner opens
 * the editor by passing `input` and closes it by leaving that out, in answer to `onEdit`,
 * `onCancel` and `onAccept`. The error line stands below in each state.
 */
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { IconButton } from '@/components/IconButton';
import { Text, textStyle } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { typedNumber } from '@/core/text';
import { palette } from '@/core/theme';
import { Checkbox } from './Checkbox';
import { ErrorLine } from './ErrorLine';

interface Props {
  /**
   * Governs only the line with the number: an open editor is shown even without consent.
   */
  hasConsented: boolean;
  onConsent: (hasConsented: boolean) => void;
  /** Ten digits, shown while the editor is closed. */
  number: string;
  /** The editor's field; absent while it is closed. */
  input?: Pick<TextInputProps, 'autoFocus' | 'onSubmitEditing'> & {
    /**
     * The draft, apart from `number`, so that an owner can drop it on cancel and still show the
     * old number. The +91 is drawn beside it and is not part of it.
     */
    value: string;
    /**
     * Not handed to the input directly. `typedNumber` wraps it together with the current draft,
     * and the wrapped handler stands after the spread of `input`; placed before it, the raw
     * handler would win.
     */
    onChangeText: (number: string) => void;
  };
  error?: string;
  /** What a screen reader calls the pencil, the cross and the tick. */
  labels: { edit: string; cancel: string; accept: string };
  onEdit: () => void;
  onCancel: () => void;
  /**
   * Called by the tick alone; the keyboard's submit key goes to `onSubmitEditing` in `input`, so
   * an owner who wants both to accept must set both.
   */
  onAccept: () => void;
}

/** Whether a patient is told of an appointment on WhatsApp, and at which number. */
export function WhatsAppBlock(props: Props) {
  const { hasConsented, onConsent, number, input, error, labels } = props;
  // The number is joined to +91 by a no-break space, so the two do not part at a line end when the
  // sentence wraps.
  return (
    <View style={styles.block}>
      <Checkbox
        multiline
        text="Get Notifications On WhatsApp"
        value={hasConsented}
        outlineStyle={styles.box}
        fillStyle={styles.box}
        onToggle={onConsent}
      />
      {input ? (
        <View style={[styles.editor, Boolean(error) && styles.wrong]}>
          <Text variant="input" text="+91 " />
          <TextInput
            accessibilityLabel="WhatsApp number"
            keyboardType="number-pad"
            style={textStyle('input', styles.input)}
            {...input}
            onChangeText={typedNumber(input.value, input.onChangeText)}
          />
          <IconButton icon="close" label={labels.cancel} size={22} onPress={props.onCancel} />
          <IconButton icon="check" label={labels.accept} size={22} onPress={props.onAccept} />
        </View>
      ) : hasConsented ? (
        <View style={styles.row}>
          <Text variant="caption" style={styles.rest}>
            {'* notifications will be sent to  '}
            <Text variant="strong" style={styles.number}>{`+91\u00a0${number}`}</Text>
          </Text>
          <IconButton icon="pencil-outline" label={labels.edit} size={22} onPress={props.onEdit} />
        </View>
      ) : null}
      <ErrorLine text={error} />
    </View>
  );
}

/**
 * `wrong` follows `editor` in the style list and changes only its border colour, so an error with
 * the editor closed shows in the error line alone.
 */
const styles = StyleSheet.create({
  block: {
    paddingTop: 12,
    paddingBottom: 4,
    paddingLeft: 12,
    borderRadius: 8,
    backgroundColor: palette.warmGrey9,
  },
  box: { width: 22, height: 22 },
  row: { flexDirection: 'row', alignItems: 'center' },
  rest: { flex: 1 },
  number: { color: palette.primary },
  editor: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginVertical: 8,
    marginRight: 12,
    paddingLeft: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.primary,
    backgroundColor: palette.white,
  },
  wrong: { borderColor: palette.red2 },
  input: { flex: 1, minWidth: 0, height: 44, padding: 0 },
});
