import { type ReactNode, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { DocumentsSheet } from '@/components/documents/DocumentsSheet';
import { useFullHeight } from '@/components/documents/useFullHeight';
import { ContentSpinner } from '@/components/lists/ContentSpinner';
import type { BottomDrawerHandle } from '@/components/modals/BottomDrawer';
import { useBackButton } from '@/components/useBackButton';
import type { DrawerProps } from './useFiles';

interface Props extends Pick<DrawerProps, 'navigation' | 'close'> {
  isLoading?: boolean;
  children: ReactNode;
}

/** The drawer itself, pulled up from the start. */
export function Frame({ navigation, close, isLoading, children }: Props) {
  const drawer = useRef<BottomDrawerHandle>(null);
  useEffect(() => {
    drawer.current?.refDrawer?.expand();
  }, []);
  useBackButton(() => {
    // The preview of an upload may lie over it.
    if (!navigation.isFocused()) return false;
    close();
    return true;
  });
  return (
    <DocumentsSheet
      ref={drawer}
      title="Prescription"
      containerHeight={useFullHeight()}
      onClose={close}
      header={isLoading ? <ContentSpinner /> : <View>{children}</View>}
      records={[]}
      renderRow={() => <View />}
    />
  );
}
