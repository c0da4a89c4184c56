import { Text } from '@/components/Text';

/** The red "*" behind the name of a field that must be filled in. */
export function RequiredMark() {
  return <Text variant="fieldError">*</Text>;
}
