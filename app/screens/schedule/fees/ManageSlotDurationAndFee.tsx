import { useState } from 'react';
import { Loaded } from '@/components/lists/Loaded';
import type { ScreenProps } from '@/core/navigation/navigate';
import { useLoaded } from '@/core/requests/useLoaded';
import { useOnLaterChange } from '@/core/useOnChange';
import { DURATIONANDFEES } from '../logs/logKinds';
import { WizardPage } from '../parts/WizardPage';
import { useTypeChoice } from '../picker/useTypeChoice';
import { isProcedure } from '../pickerEntries';
import { placeOf } from '../requests';
import { FeeDialog } from './FeeDialog';
import { procedureForm, typeForm } from './feeForm';
import { readSettings } from './readSettings';
import { SettingsCard } from './SettingsCard';
import { useFeeActions } from './useFeeActions';

/** The first step: how long a type or procedure takes, and what it costs. */
export function ManageSlotDurationAndFee(props: ScreenProps<'ManageSlotDurationAndFee'>) {
  const { navigation, route } = props;
  const choice = useTypeChoice(route.params, true);
  const { who, entry, loader } = choice;
  // The record of a procedure has come with the list.
  const typeToRead = isProcedure(entry) ? undefined : entry?.consultation_type;
  const settings = useLoaded(
    [placeOf(who), entry],
    async (need) =>
      typeToRead === undefined
        ? procedureForm(entry!)
        : typeForm(typeToRead, await readSettings(need, who, typeToRead)),
    { when: entry !== undefined, loader: typeToRead === undefined ? undefined : loader },
  );
  const { alert, setAlert, save, setEnabled, remove } = useFeeActions(
    props,
    choice,
    settings.change,
  );
  const [isListOpen, setListOpen] = useState(false);
  useOnLaterChange([entry], () => setListOpen(false));
  const loadedForm = settings.face === 'ready' ? settings.data : undefined;

  return (
    <>
      <WizardPage
        navigation={navigation}
        title="Duration And Fees"
        step={1}
        kind={DURATIONANDFEES}
        hint={'Manage your slot duration and fee based on \nconsultation type'}
        choice={choice}
        maxLimitReached={() => setAlert({ alertType: 'limit' })}
        onTouchOutside={() => setListOpen(false)}
        next={{
          title: 'Save & Continue',
          disabled: !loadedForm || loadedForm.isDisabled,
          onPress: () => loadedForm && save(loadedForm),
        }}
      >
        <Loaded load={settings} loading={null} failedTitle="The settings could not be loaded">
          {(form) => (
            <SettingsCard
              form={form}
              onChange={(changed) => settings.change(() => changed)}
              isListOpen={isListOpen}
              setListOpen={setListOpen}
              onEnable={(isEnabled) => setEnabled(form, isEnabled)}
              onDelete={() => remove(false)}
            />
          )}
        </Loaded>
      </WizardPage>
      {alert && (
        <FeeDialog
          alert={alert}
          onDelete={() => remove(true)}
          onClose={() => setAlert(undefined)}
        />
      )}
    </>
  );
}
