import { useEffect, useState } from 'react';
import { Newest } from './ask';

/** Requests of which only the newest counts, and none once the component has gone. */
export function useNewest(): Newest {
  const [newest] = useState(() => new Newest());
  useEffect(() => () => newest.cancel(), [newest]);
  return newest;
}
