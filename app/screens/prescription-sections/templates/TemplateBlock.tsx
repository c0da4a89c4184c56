import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Radio } from '@/components/form/Radio';
import { FailedLine } from '@/components/lists/FailedLine';
import { palette } from '@/core/theme';
import { ChosenBox } from '../frame/Choices';
import { LoadingIndicator } from '../frame/LoadingIndicator';
import { SwitchLine } from '../frame/SettingsSheet';
import { finishTyping } from '../frame/typing';
import { SaveTemplateSheet } from './SaveTemplateSheet';
import { templateSections } from './sections';
import { TemplatePanel } from './TemplatePanel';
import { useTemplates } from './useTemplates';

/** At the top of a section's card: applies one of its templates, or keeps the section as one. */
export function TemplateBlock({ section }: { section: keyof typeof templateSections }) {
  const { title, noun } = templateSections[section];
  const { load, templates, selected, apply, save, remove } = useTemplates(
    templateSections[section],
  );
  const [isOn, setIsOn] = useState(false);
  const [shown, setShown] = useState<'list' | 'sheet'>();
  const show = (part?: 'list' | 'sheet') => {
    finishTyping();
    setShown(part);
  };
  const isLoading = load.face === 'loading' || (load.face === 'ready' && load.isRefreshing);

  return (
    <View style={styles.box}>
      <SwitchLine
        text={`${title} Templates`}
        variant="button"
        value={isOn}
        onToggle={(value) => {
          setIsOn(value);
          show();
        }}
      />
      {isOn && isLoading && <LoadingIndicator />}
      {isOn && load.face === 'failed' && (
        <FailedLine text="The templates could not be loaded" onRetry={load.reload} />
      )}
      {isOn && load.face === 'ready' && !isLoading && (
        <View>
          <Radio checked label={`Saved ${title} Templates`} setChecked={() => show()} />
          <ChosenBox
            label={`${noun} Template`}
            placeholder={`${noun} Template`}
            value={selected?.label ?? ''}
            isOpen={shown === 'list'}
            style={styles.header}
            onPress={() => show(shown === 'list' ? undefined : 'list')}
          />
          {shown === 'list' && (
            <TemplatePanel
              templates={templates}
              selected={selected}
              onApply={(template) => {
                show();
                apply(template);
              }}
              onDelete={(template) => {
                show();
                remove(template);
              }}
            />
          )}
        </View>
      )}
      {isOn && (
        <Button
          variant="secondary"
          title="Create New Template"
          style={styles.create}
          onPress={() => show('sheet')}
        />
      )}
      {shown === 'sheet' && (
        <SaveTemplateSheet
          noun={noun}
          startName={selected?.label.trim() ?? ''}
          onSave={save}
          onClose={() => setShown(undefined)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: 16, padding: 12, borderWidth: 1, borderRadius: 5, borderColor: palette.lightGrey },
  header: { height: 60, marginTop: 12 },
  create: { height: 50, width: '100%', maxWidth: 320, alignSelf: 'center' },
});
