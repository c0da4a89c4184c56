import { useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { KeyboardAvoider } from '@/components/KeyboardAvoider';
import { useInsets } from '@/components/useInsets';
import { Snackbar } from '@/core/notices/snackbar';
import { SnackbarView } from './SnackbarView';
import { useSnackbarClearance } from './snackbarClearance';

/** The hosts that are open, oldest first: the last one lies above the others and draws. */
let hosts: object[] = [];
const watchers = new Set<() => void>();

function setHosts(next: object[]): void {
  hosts = next;
  for (const watcher of [...watchers]) watcher();
}

function watchHosts(watcher: () => void): () => void {
  watchers.add(watcher);
  return () => {
    watchers.delete(watcher);
  };
}

/** Draws the application's snackbar. The root and every system modal hold one. */
export function SnackbarHost() {
  const [self] = useState(() => ({}));
  useEffect(() => {
    setHosts([...hosts, self]);
    return () => setHosts(hosts.filter((host) => host !== self));
  }, [self]);

  const isNewest = useSyncExternalStore(watchHosts, () => hosts[hosts.length - 1] === self);
  const message = useSyncExternalStore(Snackbar.watch, Snackbar.current);
  const { bottom } = useInsets();
  // A modal covers what floats over the screen.
  const isOverScreen = useSyncExternalStore(watchHosts, () => hosts.length === 1);
  const clearance = useSnackbarClearance();
  const marginBottom = Math.max(bottom, isOverScreen ? clearance : 0) + 16;

  // Always there, for it hears of the keyboard only when that opens.
  return (
    <KeyboardAvoider style={styles.layer}>
      {isNewest && message && (
        <View style={[styles.place, { marginBottom }]}>
          <Appear key={message.id} style={styles.bar}>
            <SnackbarView message={message} />
          </Appear>
        </View>
      )}
    </KeyboardAvoider>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    inset: 0,
    zIndex: 1000000,
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
  place: { marginHorizontal: 16, alignItems: 'center', pointerEvents: 'box-none' },
  bar: {
    width: '100%',
    maxWidth: 560,
    borderRadius: 8,
    boxShadow: '0px 3px 6px rgba(0, 0, 0, 0.26)',
  },
});
