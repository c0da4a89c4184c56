import { useEffect } from 'react';
import { dropLink } from '@/core/links/dropLink';
import type { AppNavigation } from '@/core/navigation/navigate';

/** Going back from a login drops the link that has led there: it can't steer a later booking. */
export function useDroppedLink(navigation: AppNavigation): void {
  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        if (!['GO_BACK', 'POP'].includes(event.data.action.type)) return;
        dropLink();
      }),
    [navigation],
  );
}
