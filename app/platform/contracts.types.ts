import type { SystemAlert } from './alert.types';
import type { Analytics } from './analytics.types';
import type { AppSettings } from './appSettings.types';
import type { AppStateFeature } from './appState.types';
import type { BackButton } from './backButton.types';
import type { Camera } from './camera.types';
import type { Checkout } from './checkout.types';
import type { Clipboard } from './clipboard.types';
import type { CrashReports } from './crashReports.types';
import type { Device } from './device.types';
import type { DocumentPicker } from './documentPicker.types';
import type { DoublePress } from './doublePress.types';
import type { FastStoreFeature } from './fastStore.types';
import type { Files } from './files.types';
import type { FormFile } from './formFile.types';
import type { GestureRootFeature } from './gestureRoot.types';
import type { HtmlToPdf } from './htmlToPdf.types';
import type { KeepAwake } from './keepAwake.types';
import type { KeyboardFocus } from './keyboardFocus.types';
import type { Links } from './links.types';
import type { Network } from './network.types';
import type { OffScreen } from './offScreen.types';
import type { OtherWindows } from './otherWindows.types';
import type { PageClosing } from './pageClosing.types';
import type { PdfViewFeature } from './pdfView.types';
import type { Permissions } from './permissions.types';
import type { PersistentStoreFeature } from './persistentStore.types';
import type { Photos } from './photos.types';
import type { Player } from './player.types';
import type { Print } from './print.types';
import type { Push } from './push.types';
import type { Recorder } from './recorder.types';
import type { ScreenReader } from './screenReader.types';
import type { SecureStore } from './secureStore.types';
import type { Share } from './share.types';
import type { SmsCode } from './smsCode.types';
import type { Social } from './social.types';
import type { Splash } from './splash.types';
import type { StoreVersion } from './storeVersion.types';
import type { StrayClick } from './strayClick.types';
import type { TouchWhileTyping } from './touchWhileTyping.types';
import type { VideoRoomFeature } from './videoRoom.types';
import type { WebPageFeature } from './webPage.types';
import type { WindowLayerFeature } from './windowLayer.types';
import type { ZoomImageFeature } from './zoomImage.types';

/** Compiles only while both sides of a feature export all that its contract names. */
type Kept<Contract, _Phone extends Contract, _Browser extends Contract> = Contract;

export type Contracts = [
  Kept<SystemAlert, typeof import('./alert'), typeof import('./alert.web')>,
  Kept<Analytics, typeof import('./analytics'), typeof import('./analytics.web')>,
  Kept<AppSettings, typeof import('./appSettings'), typeof import('./appSettings.web')>,
  Kept<AppStateFeature, typeof import('./appState'), typeof import('./appState.web')>,
  Kept<BackButton, typeof import('./backButton'), typeof import('./backButton.web')>,
  Kept<Camera, typeof import('./camera'), typeof import('./camera.web')>,
  Kept<Checkout, typeof import('./checkout'), typeof import('./checkout.web')>,
  Kept<Clipboard, typeof import('./clipboard'), typeof import('./clipboard.web')>,
  Kept<CrashReports, typeof import('./crashReports'), typeof import('./crashReports.web')>,
  Kept<Device, typeof import('./device'), typeof import('./device.web')>,
  Kept<DocumentPicker, typeof import('./documentPicker'), typeof import('./documentPicker.web')>,
  Kept<DoublePress, typeof import('./doublePress'), typeof import('./doublePress.web')>,
  Kept<FastStoreFeature, typeof import('./fastStore'), typeof import('./fastStore.web')>,
  Kept<Files, typeof import('./files'), typeof import('./files.web')>,
  Kept<FormFile, typeof import('./formFile'), typeof import('./formFile.web')>,
  Kept<GestureRootFeature, typeof import('./gestureRoot'), typeof import('./gestureRoot.web')>,
  Kept<KeepAwake, typeof import('./keepAwake'), typeof import('./keepAwake.web')>,
  Kept<KeyboardFocus, typeof import('./keyboardFocus'), typeof import('./keyboardFocus.web')>,
  Kept<HtmlToPdf, typeof import('./htmlToPdf'), typeof import('./htmlToPdf.web')>,
  Kept<Links, typeof import('./links'), typeof import('./links.web')>,
  Kept<Network, typeof import('./network'), typeof import('./network.web')>,
  Kept<OffScreen, typeof import('./offScreen'), typeof import('./offScreen.web')>,
  Kept<OtherWindows, typeof import('./otherWindows'), typeof import('./otherWindows.web')>,
  Kept<PageClosing, typeof import('./pageClosing'), typeof import('./pageClosing.web')>,
  Kept<PdfViewFeature, typeof import('./pdfView'), typeof import('./pdfView.web')>,
  Kept<Permissions, typeof import('./permissions'), typeof import('./permissions.web')>,
  Kept<
    PersistentStoreFeature,
    typeof import('./persistentStore'),
    typeof import('./persistentStore.web')
  >,
  Kept<Photos, typeof import('./photos'), typeof import('./photos.web')>,
  Kept<Player, typeof import('./player'), typeof import('./player.web')>,
  Kept<Print, typeof import('./print'), typeof import('./print.web')>,
  Kept<Push, typeof import('./push'), typeof import('./push.web')>,
  Kept<Recorder, typeof import('./recorder'), typeof import('./recorder.web')>,
  Kept<ScreenReader, typeof import('./screenReader'), typeof import('./screenReader.web')>,
  Kept<SecureStore, typeof import('./secureStore'), typeof import('./secureStore.web')>,
  Kept<Share, typeof import('./share'), typeof import('./share.web')>,
  Kept<SmsCode, typeof import('./smsCode'), typeof import('./smsCode.web')>,
  Kept<Social, typeof import('./social'), typeof import('./social.web')>,
  Kept<Splash, typeof import('./splash'), typeof import('./splash.web')>,
  Kept<StoreVersion, typeof import('./storeVersion'), typeof import('./storeVersion.web')>,
  Kept<StrayClick, typeof import('./strayClick'), typeof import('./strayClick.web')>,
  Kept<VideoRoomFeature, typeof import('./videoRoom'), typeof import('./videoRoom.web')>,
  Kept<
    TouchWhileTyping,
    typeof import('./touchWhileTyping'),
    typeof import('./touchWhileTyping.web')
  >,
  Kept<WebPageFeature, typeof import('./webPage'), typeof import('./webPage.web')>,
  Kept<WindowLayerFeature, typeof import('./windowLayer'), typeof import('./windowLayer.web')>,
  Kept<ZoomImageFeature, typeof import('./zoomImage'), typeof import('./zoomImage.web')>,
];
