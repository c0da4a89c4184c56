import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { AppStore } from '@/core/store/store';
import { testPractice, until } from '../../../../tests/testPractice';
import { ShareBottomDrawerMedupdates } from './ShareBottomDrawerMedupdates';

const { practice, signedInAs, calls } = testPractice();
const SHARE = 'POST api/v1/journals/share_content';

test('who was not reached need not be typed again, until the doctor cancels', async () => {
  await signedInAs('doctor');
  render(
    <Provider store={AppStore}>
      <ShareBottomDrawerMedupdates
        close={() => {}}
        title="Fever"
        journal_id={8}
        med_type="med_for_you"
        shareSortLink=""
      />
    </Provider>,
  );
  const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
  practice.faults.add({ operation: SHARE, drop: true });
  press('SMS');
  fireEvent.changeText(screen.getByLabelText('Enter mobile number'), '9876500002');
  press('Share');
  await until(() => calls(SHARE).length === 1);

  const isKept = () => {
    press('SMS');
    const chip = screen.queryByRole('button', { name: 'Remove 9876500002' });
    press('Cancel');
    return chip !== null;
  };
  await until(isKept);
  expect(isKept()).toBe(false);
});
