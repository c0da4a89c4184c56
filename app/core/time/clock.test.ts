import { AppEventBus } from '@/core/eventBus';
import { AppClock } from './clock';

const names = ['KNotableTime', 'EveryMinute', 'EveryFiveSecs', 'EveryTenSecs', 'EverySec'];

function heard(tick: () => void): string[] {
  const events: string[] = [];
  const subscriptions = names.map((name) => AppEventBus.addListener(name, () => events.push(name)));
  tick();
  for (const subscription of subscriptions) subscription.remove();
  return events;
}

test('each tick emits its events in order, and a notable minute only once', () => {
  const clock = new AppClock();
  const at = (time: string) => heard(() => clock.tick(new Date(`2024-01-05T${time}`)));

  expect(at('12:05:00')).toEqual(names);
  expect(at('12:05:01')).toEqual(['EverySec']);
  expect(at('12:05:15')).toEqual(['EveryFiveSecs', 'EverySec']);
  expect(at('12:06:20')).toEqual(['EveryMinute', 'EveryFiveSecs', 'EveryTenSecs', 'EverySec']);
  // Held in the background for an hour less a minute: the same minute is nothing new.
  expect(at('13:06:01')).toEqual(['EverySec']);
  at('13:06:09.990');
  expect(at('13:06:11.010')).toEqual(['EveryFiveSecs', 'EveryTenSecs', 'EverySec']);
  expect(at('13:06:13.000')).toEqual(['EverySec']);
});
