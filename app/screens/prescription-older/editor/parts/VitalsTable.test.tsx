import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { put } from '@/core/store/put';
import { AppStore } from '@/core/store/store';
import { convertToReducerObjPrescription } from '../../saved';
import { SET_DATA_FOR_PRESCRIPTION } from '../../slice';
import { VitalsTable } from './VitalsTable';

const show = (row: object) =>
  put(SET_DATA_FOR_PRESCRIPTION, convertToReducerObjPrescription({}, false, '7', {}, false, row));

const open = () =>
  render(
    <Provider store={AppStore}>
      <VitalsTable />
    </Provider>,
  );

test('the fever that the desk has measured is seen at once, and its field stays while it is corrected', async () => {
  show({ weight: 60, height: 160, bmi: 23.4 });
  await open();
  expect(screen.queryByLabelText('Temperature')).toBeNull();
  screen.getByRole('button', { name: 'Add More Vitals' });

  await act(() => show({ weight: 60, temperature: 103 }));
  expect(screen.getByLabelText('Temperature').props.value).toBe('103');
  await fireEvent.changeText(screen.getByLabelText('Temperature'), '');
  expect(screen.getByLabelText('Temperature').props.value).toBe('');
});

test('feet and inches may be typed as they are written', async () => {
  show({ weight: 60 });
  await open();
  const height = () => screen.getByLabelText('Height');
  for (const key of ['5', "'", '1', '1', '"']) {
    await fireEvent.changeText(height(), height().props.value + key);
  }
  expect(height().props.value).toBe('5.11');
});
