import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { AppNavigation } from '@/core/navigation/navigate';
import { AppStore } from '@/core/store/store';
import { AddShareContent } from './AddShareContent';
import { WRITING_PROMPT } from './compose/DraftParts';
import { choosePatients } from './compose/draft';

test('a letter typed into a post draws none of its many patients anew', () => {
  let drawn = 0;
  const patient = {
    patient_id: 1,
    get user_full_name() {
      drawn += 1;
      return 'Asha Rao';
    },
  };
  choosePatients([patient]);
  const navigation = { addListener: () => () => {}, isFocused: () => true };
  render(
    <Provider store={AppStore}>
      <AddShareContent navigation={navigation as unknown as AppNavigation} />
    </Provider>,
  );
  screen.getByText('Asha Rao');
  drawn = 0;
  fireEvent.changeText(screen.getByLabelText(WRITING_PROMPT), 'T');
  expect(screen.getByLabelText(WRITING_PROMPT).props.value).toBe('T');
  expect(drawn).toBe(0);
});
