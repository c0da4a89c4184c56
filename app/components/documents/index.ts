export { ChooseFileBottomDrawer } from './ChooseFileBottomDrawer';
export { type FileObj, getFileObj, type PickedFile } from './fileRecord';
export { type FileSource, isTooLarge, pickFile, sayTooLarge } from './pickFile';
export { UploadPrescriptionModal } from './UploadPrescriptionModal';

/** The event that opens an appointment's drawer again, with a file to upload: `{ fileData }`. */
export const PreviewDocument = 'PreviewDocument';
