import { fireEvent, render, screen } from '@testing-library/react-native';
import { PageView } from './PageView';

it('says that a document could not be read, and reads it again', async () => {
  const read = jest.spyOn(globalThis, 'fetch').mockResolvedValue({ ok: false } as Response);
  const uri = 'https://files.example/prescription.pdf?signature=old&appointment_id=4';
  render(<PageView uri={uri} label="Prescription" />);
  fireEvent.press(await screen.findByRole('button', { name: 'Try Again' }));
  expect(screen.queryByText('This file could not be opened')).toBeNull();
  await screen.findByText('This file could not be opened');
  expect(read).toHaveBeenCalledTimes(2);
});
