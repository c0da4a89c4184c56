import { getFileObj, type PickedFile } from '@/components/documents/fileRecord';
import { isTooLarge, sayTooLarge } from '@/components/documents/pickFile';
import { uploadFileToS3Bucket } from '@/components/documents/sendDocument';
import { countFile, releaseFile, uploadErrorText } from '@/components/documents/upload';
import { MAX_UPLOAD_COMBINE_FILE_SIZE_IN_BYTES } from '@/core/constants';
import { showSnackBar } from '@/core/notices/snackbar';
import { ToastRef } from '@/core/notices/toast';
import { ask } from '@/core/requests/ask';
import { currentActing } from '@/core/session/currentActing';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { uploadDocumentsDoctor, uploadFiles } from '@/services/appointments';
import type { BookingDocument } from '../records';
import { SET_DOCUMENTS_LIST } from '../slice';
import { bookingInHand } from './state';

const FAILURE_SHOWN_MS = 4000;

/**
 * The files of one booking. They are stored at once and attached when the booking is finished; one
 * that is still on its way then follows by itself, also while the next patient is being booked.
 */
class BookingDocuments {
  /** Newest first. The slice shows them, but forgets them when the next booking begins. */
  private stored: BookingDocument[] = [];
  private bytesOnTheWay = 0;
  private target = '';
  /** Each with its appointment. */
  private readonly attached = new Set<string>();

  constructor(private readonly booking: object) {}

  async checkFileSizeAndUpload(picked: PickedFile): Promise<void> {
    if (isTooLarge(picked)) return sayTooLarge();
    const total = this.stored.reduce(
      (sum, { document_size_bytes }) => sum + document_size_bytes,
      this.bytesOnTheWay + picked.size,
    );
    if (total > MAX_UPLOAD_COMBINE_FILE_SIZE_IN_BYTES) {
      return showSnackBar('Total Files Size cannot be greater than 50 MB', palette.lightRed);
    }
    this.bytesOnTheWay += picked.size;
    countFile();
    const document = await uploadAllFiles(picked);
    releaseFile();
    this.bytesOnTheWay -= picked.size;
    if (!document) return;
    this.keep([document, ...this.stored]);
    await this.attach([document]);
  }

  remove(document: BookingDocument): void {
    this.keep(this.stored.filter((each) => each !== document));
  }

  /** Attaches what this appointment doesn't have yet, oldest first. */
  uploadAllDocuments(appointment_id: string): Promise<void> {
    this.target = appointment_id;
    return this.attach([...this.stored].reverse());
  }

  /** The desk has gone back to the patient: what comes now is for the next appointment. */
  detach(): void {
    this.target = '';
  }

  private keep(documents: BookingDocument[]): void {
    this.stored = documents;
    if (this.booking === bookingInHand()) put(SET_DOCUMENTS_LIST, documents);
  }

  private async attach(documents: BookingDocument[]): Promise<void> {
    const appointment_id = this.target;
    if (!appointment_id) return;
    const nameOf = ({ document_path }: BookingDocument) => `${appointment_id} ${document_path}`;
    const missing = documents.filter((each) => !this.attached.has(nameOf(each)));
    if (missing.length === 0) return;
    for (const each of missing) this.attached.add(nameOf(each));
    const docs = missing.map(({ document_size_bytes, ...sent }) => ({ ...sent, appointment_id }));
    const answer = await ask(() => uploadDocumentsDoctor({ appointment_id, docs }), { say: false });
    if (answer.ok) return;
    for (const each of missing) this.attached.delete(nameOf(each));
    const titles = missing.map(({ document_title }) => document_title).join(', ');
    sayFailure(`${titles} could not be attached to the appointment: ${answer.message}`);
  }
}

/** Not a snackbar, which the booking's own success would replace. */
const sayFailure = (text: string) => ToastRef?.show(text, FAILURE_SHOWN_MS);

async function uploadAllFiles(picked: PickedFile): Promise<BookingDocument | undefined> {
  const file = getFileObj(picked);
  const { userType, userTypeCode, userId } = currentActing();
  const body = {
    doc_title: file.name,
    file_size: file.size,
    user_type: userType,
    use_case: 'book-appointment-add-details_rev1',
    uploader_id: userTypeCode,
    user_id: userId,
  };
  const form = await ask(() => uploadFiles(body), { say: false });
  if (!form.ok) return void sayFailure(form.message);
  try {
    await uploadFileToS3Bucket(form.reply.response, file);
  } catch (error) {
    return void sayFailure(uploadErrorText(error));
  }
  return {
    document_title: file.name,
    document_path: form.reply.response.fields.key,
    document_size: file.size,
    uploader_source: 'web',
    uploader_type: userTypeCode,
    uploader_id: userId,
    appointment_id: '',
    document_size_bytes: picked.size,
  };
}

const ofBookings = new WeakMap<object, BookingDocuments>();

/** Those of the booking in hand. */
export function bookingDocuments(): BookingDocuments {
  const booking = bookingInHand();
  const documents = ofBookings.get(booking) ?? new BookingDocuments(booking);
  ofBookings.set(booking, documents);
  return documents;
}
