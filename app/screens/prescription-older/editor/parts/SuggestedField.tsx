import type { AutoFillField } from '../../worker';
import { useOlder } from '../editor';
import { closeSuggestions, deleteSuggestion, searches, suggestFor } from '../suggestions';
import { AutoFillTextInput } from './AutoFillTextInput';

interface Props {
  field: AutoFillField;
  label: string;
  value: string;
  multiline?: boolean;
  /** Typed or picked; the id comes with a drug that was picked from the catalogue. */
  onChange: (text: string, drugId?: string) => void;
}

/** A field that suggests what the doctor has written there before. */
export function SuggestedField({ field, label, value, multiline, onChange }: Props) {
  const suggestions = useOlder((state) => state[searches[field].list]);
  return (
    <AutoFillTextInput
      label={label}
      value={value}
      multiline={multiline}
      isDrug={field === 'drug_name'}
      autocompleteList={suggestions}
      onChangeText={(text) => {
        onChange(text);
        suggestFor(field, text);
      }}
      itemSelected={(text, drugId) => {
        onChange(text, drugId);
        closeSuggestions(field);
      }}
      onBlur={() => closeSuggestions(field)}
      deleteItem={(id) => deleteSuggestion(field, id)}
    />
  );
}
