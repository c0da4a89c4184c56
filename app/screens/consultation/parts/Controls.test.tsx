import { render, screen } from '@testing-library/react-native';
import type { AppNavigation } from '@/core/navigation/navigate';
import { Call } from '../call/Call';
import { Controls } from './Controls';

it.each([
  ['connecting', false, 'Turn camera on', false],
  ['connected', false, 'Turn camera on', true],
  ['disconnected', true, 'Turn camera off', true],
] as const)(
  '%s, with the camera on: %s, "%s" can be pressed: %s',
  (roomStatus, isVideoOn, name, can) => {
    const call = new Call({ appointment: { id: '5' } }, {} as AppNavigation);
    render(
      <Controls call={call} state={{ ...call.state, roomStatus, isVideoOn }} confirm={() => {}} />,
    );
    expect(screen.getByRole('button', { name }).props.accessibilityState?.disabled ?? false).toBe(
      !can,
    );
  },
);
