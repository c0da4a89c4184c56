import { findTransactions, transactionRecord, transactionTotals } from '../billing/transactions';
import { type Operations, only, type Request, refuse, text } from '../operation';

export const operations = {
  'POST doctor/my-transactions-rev3': (request) => page(request, ''),
  'POST staff/my-transactions-rev3': only(['staff'], (request) => page(request, '')),
  'POST clinic/my-transactions': (request) =>
    page(request, text(request.body.clinic_id) || refuse(400, 'Please select a clinic')),
} satisfies Operations;

function page(request: Request, clinic_id: string) {
  const { body, records } = request;
  const found = findTransactions(request, { ...body, clinic_id });
  const size = Number(body.rows_per_page) || 10;
  const start = ((Number(body.page_no) || 1) - 1) * size;
  const result = found.slice(start, start + size).map((each) => transactionRecord(records, each));
  if (result.length === 0) refuse(500, 'No records found');
  return { result, ...transactionTotals(records, found) };
}
