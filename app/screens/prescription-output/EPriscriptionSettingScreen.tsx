import { type ReactNode, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { FailedView } from '@/components/lists/FailedView';
import { Screen } from '@/components/Screen';
import type { AppNavigation, ScreenProps } from '@/core/navigation/navigate';
import { useLoaded } from '@/core/requests/useLoaded';
import { useAppSelector } from '@/core/store/hooks';
import { AppStore } from '@/core/store/store';
import { palette } from '@/core/theme';
import { SET_HTML_OBJ } from '@/screens/prescription/slice';
import { approveAndShare } from './preview/approve';
import { ErxPrintPreview } from './preview/ErxPrintPreview';
import { LayoutSheet } from './preview/LayoutSheet';
import { GenerateButton, PreviewBar, previewArea } from './preview/PreviewBar';
import { PreviewControls } from './preview/PreviewControls';
import { type Preview, previewErxApi } from './preview/requests';
import { SharedDialog } from './preview/SharedDialog';
import { useLayout } from './preview/useLayout';

function keepDocument(mainContent: string): void {
  AppStore.dispatch({ type: SET_HTML_OBJ, payload: { mainContent } });
}

/** The last stop of a prescription: its language and layout, its PDF, and sharing it. */
export function EPriscriptionSettingScreen({
  navigation,
}: ScreenProps<'EPriscriptionSettingScreen'>) {
  const [turn, setTurn] = useState(0);
  const load = useLoaded([turn], previewErxApi, { loader: 'busy' });
  // What is kept there is the last patient's.
  useLayoutEffect(() => keepDocument(''), []);

  return (
    <Screen backgroundColor={palette.white}>
      {load.face === 'ready' ? (
        <LoadedPreview
          preview={load.data}
          navigation={navigation}
          onOutdated={() => setTurn(turn + 1)}
        />
      ) : (
        <>
          <PreviewControls goBack={() => navigation.goBack()} />
          <NoDocument>
            {load.face === 'failed' && (
              <FailedView
                title="The preview could not be loaded"
                text={load.message}
                onRetry={load.reload}
              />
            )}
          </NoDocument>
        </>
      )}
    </Screen>
  );
}

interface LoadedProps {
  preview: Preview;
  navigation: AppNavigation;
  /** The prescription was changed since the preview was loaded. */
  onOutdated: () => void;
}

function LoadedPreview({ preview, navigation, onOutdated }: LoadedProps) {
  const isFemale = useAppSelector((state) => state.prescriptionReducer.isLMPVisible);
  const htmlPdfObj = useAppSelector((state) => state.prescriptionReducer.htmlPdfObj);
  const layout = useLayout(preview, isFemale);
  const { document, language, failure } = layout;
  useLayoutEffect(() => keepDocument(document), [document]);
  const [showSettingsModal, setShowSettingsModal] = useState(false);
  const [sharing, setSharing] = useState<'busy' | 'done'>();
  const goBack = () => navigation.goBack();

  const shareBttnPressed = async () => {
    if (sharing) return;
    setSharing('busy');
    const outcome = await approveAndShare(preview.ids);
    setSharing(outcome === 'shared' ? 'done' : undefined);
    if (outcome === 'outdated') onOutdated();
  };

  return (
    <>
      <PreviewControls
        goBack={goBack}
        language={language}
        isDefault={layout.isDefault}
        onSelect={layout.onSelect}
        onReset={layout.reset}
        onMakeDefault={document ? layout.makeDefault : undefined}
        onCustomise={document ? () => setShowSettingsModal(true) : undefined}
      />
      {htmlPdfObj.mainContent ? (
        <ErxPrintPreview
          {...htmlPdfObj}
          preview={preview}
          langCode={language.languageCode}
          onShare={shareBttnPressed}
          onLeave={goBack}
        />
      ) : (
        <NoDocument>
          {failure && (
            <FailedView
              title="The language could not be changed"
              text={failure}
              onRetry={() => layout.onSelect(language)}
            />
          )}
        </NoDocument>
      )}
      {showSettingsModal && (
        <LayoutSheet
          erxSettingsList={layout.erxSettingsList}
          onOrderChange={layout.onOrderChange}
          onBack={() => setShowSettingsModal(false)}
          onDone={() => {
            setShowSettingsModal(false);
            layout.applySettings();
          }}
        />
      )}
      {sharing === 'done' && (
        <SharedDialog
          navigation={navigation}
          doctorId={preview.ids.doctor_id}
          close={() => setSharing(undefined)}
        />
      )}
    </>
  );
}

function NoDocument({ children }: { children: ReactNode }) {
  return (
    <>
      <View style={previewArea}>{children}</View>
      <PreviewBar>
        <GenerateButton />
      </PreviewBar>
    </>
  );
}
