import type { Acting } from '@/core/session/acting';
import type { Principal } from '../records';

/** Who books, as the requests of a resource booking and of the bill name them. */
export const principalOf = ({ isStaff, userId }: Acting): Principal => ({
  user_type: isStaff ? '4' : '1',
  user_id: userId,
  agent: 'app',
});
