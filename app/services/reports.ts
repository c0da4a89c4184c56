import { UserData } from '@/core/session/userData';
import { deviceTime } from '@/core/time/india';
import { twoDigits } from '@/core/time/times';
import { downloadFileFromPreSignedUrl } from './downloads';
import { type Body, callBackend, encoded, post } from './operation';
import type { ReplyOf } from './request';

/** Reports that the backend builds as CSV files. */

export const csvReportType = {
  myAppointments: 'appointment',
  myPatients: 'patient',
  myTransactions: 'transactions',
} as const;

export type CsvReportType = (typeof csvReportType)[keyof typeof csvReportType];

export function downloadCSVReport(payload: Body, report_type: CsvReportType) {
  const isPatientList = report_type === csvReportType.myPatients;
  return callBackend('POST', isPatientList ? 'download-report' : 'api/v1/download-report', {
    data: { report_type, user_type: UserData.user_type, payload },
  });
}

export const downloadCSVReportProgress = post('download-report/progress');
export const getCSVReportLink = post('download-report/link');
export const cancelDownloadCSV = post('download-report/cancel');

export const feedbackReportCSV = (data: Body, clinicId: string | number) =>
  callBackend(
    'POST',
    encoded<'POST api/v1/clinics/:clinic_id/survey/reports'>`api/v1/clinics/${clinicId}/survey/reports`,
    { data },
  );

const POLL_MS = 1000;
/** A job that has not moved by this answer is given up. */
const PATIENCE = 30;

/**
 * Has a report built, waits for it and saves it. Fails with the reply that ended the job, with a
 * text when a request failed, and without a value when the file could not be saved.
 */
export async function downloadCSV(payload: Body, report_type: CsvReportType): Promise<void> {
  const start = await downloadCSVReport(payload, report_type);
  if (start.statusCode !== 200) throw start;
  const request_id = await completion(report_type, start.request_id);
  const link = await getCSVReportLink({ report_type, request_id });
  if (link.statusCode !== 200) throw link;
  const name = start.filename.replace(/[^\w\s]/g, '_');
  await downloadFileFromPreSignedUrl(name, 'csv', link.s3_signed_link);
}

/** What to say of a list that was not saved. One without rows has not failed. */
export const listFailureText = (failure: unknown, failed: string): string =>
  Object(failure).status === 'no_data'
    ? 'There are no records available for selected period, so file can not be downloaded'
    : failed;

/** Polls once a second, whether or not the answers before have come, until one decides. */
function completion(report_type: CsvReportType, firstRequestId: string): Promise<string> {
  return new Promise((resolve, reject) => {
    let request_id = firstRequestId;
    let answers = 0;
    let hasEnded = false;
    const end = () => {
      hasEnded = true;
      clearInterval(timer);
    };

    const read = async (answer: ReplyOf<typeof downloadCSVReportProgress>) => {
      if (hasEnded) return;
      answers += 1;
      request_id = answer.request_id ?? request_id;
      const next = decide(answer, answers);
      if (next === 'wait') return;
      end();
      if (next === 'fetch') return resolve(request_id);
      await cancelDownloadCSV({ report_type, request_id }).catch(() => {});
      reject(answer);
    };

    const timer = setInterval(() => {
      downloadCSVReportProgress({ report_type, request_id }).then(read, (failure) => {
        if (hasEnded) return;
        end();
        reject(failure);
      });
    }, POLL_MS);
  });
}

function decide(
  { progress_per, status }: ReplyOf<typeof downloadCSVReportProgress>,
  answers: number,
): 'wait' | 'fetch' | 'cancel' {
  if (Number(progress_per) === 100 || status === 'completed') return 'fetch';
  const isRunning = status === 'initiated' || status === 'in-progress';
  const isStuck = answers === PATIENCE && [0, '0', ''].includes(progress_per);
  return isRunning && !isStuck ? 'wait' : 'cancel';
}

export function removeSpacesRecursive(text: string): string {
  return text.replace(/ /g, '');
}

export function feedbackFileName(clinicName: string, now: Date): string {
  const { year, month, day, hours, minutes, seconds } = deviceTime(now);
  const date = `${twoDigits(day)}-${twoDigits(month + 1)}-${year}`;
  const time = `${twoDigits(hours)}_${twoDigits(minutes)}_${seconds}`;
  return `${removeSpacesRecursive(clinicName)}_Feedback_Report_${date}_${time}`;
}

/** Saves the feedback of a clinic's patients, which is there at once. Fails as `downloadCSV` does. */
export async function downloadFeedbackCSV(
  payload: Body,
  clinicId: string | number,
  clinicName: string,
) {
  const reply = await feedbackReportCSV(payload, clinicId);
  if (Number(reply.statusCode) !== 200) throw reply;
  const name = feedbackFileName(clinicName, new Date());
  await downloadFileFromPreSignedUrl(name, 'csv', reply.message ?? '', true);
  return reply;
}
