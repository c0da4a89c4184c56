import { render, screen } from '@testing-library/react-native';
import { CountSlider } from './CountSlider';

const limits = { min_count: 10, max_count: 40, initial_count: 28, min_limit_count: 21 };

// An iPhone says a number in its range as a percentage (RCTViewComponentView.mm), and so do Android's readers.
test('a screen reader hears the count itself', () => {
  render(<CountSlider {...limits} label="Cycle" count={30} onSlideEnd={() => {}} />);
  const { 'aria-valuenow': now, 'aria-valuetext': text } = screen.getByLabelText('Cycle').props;
  expect({ now, text }).toEqual({ text: '30' });
});
