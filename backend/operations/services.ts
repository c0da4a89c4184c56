/*
 * These endpoints manage what a doctor offers at a place: consultations with their settings, and
 * procedures. Input is checked first, then a service is found or added as a bare record, and
 * change fills it in. That last function compares old and new values, asks staff for the right
 * that each difference needs, and logs it. Deleting a procedure goes further and also clears
 * visits, unpaid orders and hours.
 */
import { dropOrder } from '../booking/bookings';
import {
  cancelAppointments,
  inBothPlaces,
  isAwaited,
  isOfPlan,
  logServiceChange,
  type Plan,
  planOf,
  planToChange,
  serviceName,
  typeNames,
} from '../booking/scheduleChanges';
import { minutesOfCode, procedureRecord, settingsRecord } from '../booking/serviceViews';
import { serviceNamed } from '../booking/slots';
import { type Id, type Request, refuse, type Sender, text } from '../operation';
import { needRight } from '../people/staff';
import type { ConsultationType, Service } from '../records';

const PROCEDURE = 4;
const FOLLOW_UP = 1;
const MAX_PROCEDURES = 1000;
const MAX_FEE = 10_000_000;
const DEFAULT_VALIDITY = 15;
const GONE = 'The procedure is no longer offered';
/**
 * The minutes a service may take. Zero isn't among them, so a service with zero minutes has never
 * had its settings saved, which change relies on.
 */
const lengths = [2, 3, 4, 5, 10, 15, 20, 25, 30, 45, 60];
/**
 * This right covers every setting except the duration and the validity, which need the one below.
 */
const FEES = 'add_update_fees_for_regular_followup_allow';
const TIMES = 'add_update_regular_followup_time_allow';

type Settings = Sender & {
  consultation_type: number;
  fees: string;
  discount_percentage: string;
  discounted_amount: Id;
  reduced_day_count: string;
  instruction: string;
  enable_online_payment: boolean;
};
/**
 * A code that minutesOfCode turns into minutes, while a procedure sends its minutes directly.
 */
type TypeSettings = Settings & { slot_type: number };
type ProcedureSettings = Settings & {
  procedure_name: string;
  consultation_duration: number;
  /** The rest only of one that is there already. */
  procedure_id?: Id;
  enable_procedure?: boolean;
};

/** What a doctor offers, for how long and at which fee. */
export const operations = inBothPlaces({
  'get-consultation-settings-rev': (request) => {
    const { consultation_type } = request.body;
    const service = serviceNamed(request.records, { ...planOf(request), consultation_type });
    return { data: service ? [settingsRecord(service)] : [] };
  },

  'update-consultation-settings': (request: Request<{ data: TypeSettings }>) => {
    const body = request.body.data ?? {};
    const plan = planToChange(request, [], body);
    // The cast proves nothing yet; the lookup in typeNames on the next line turns away unknown
    // numbers and NaN.
    const consultation_type = Number.parseInt(text(body.consultation_type), 10) as ConsultationType;
    if (!typeNames[consultation_type]) refuse(400, 'Please choose a consultation type');
    // Settings are checked before the service is looked up, so that bad input can't leave a newly
    // added, empty one behind.
    const settings = settingsOf(body, minutesOfCode(Number.parseInt(text(body.slot_type), 10)));
    const validity = consultation_type === FOLLOW_UP ? { validity_days: validityOf(body) } : {};
    const service =
      serviceNamed(request.records, { ...plan, consultation_type }) ??
      addService(request, plan, consultation_type);
    change(request, service, { ...settings, ...validity });
    return { message: 'Consultation settings updated successfully' };
  },

  'get-procedure': (request) => {
    const procedures = proceduresOf(request, planOf(request));
    if (procedures.length === 0) refuse(503, 'No procedures found');
    // Reading the first one relies on the refusal of an empty list above.
    const isResource = request.records.doctors.get(procedures[0].doctor_id)!.account_type > 0;
    const is_resource = isResource ? 'True' : 'False';
    return {
      procedure_details: procedures.map((each) => ({ ...procedureRecord(each), is_resource })),
    };
  },

  'create-procedure': (request: Request<ProcedureSettings>) => {
    const plan = planToChange(request);
    if (proceduresOf(request, plan).length >= MAX_PROCEDURES) {
      refuse(400, `You can add a maximum of ${MAX_PROCEDURES} procedures`);
    }
    // The name is taken out because addService stores it and logs it; the other settings follow
    // through change.
    const { procedure_name, ...settings } = procedureSettingsOf(request, plan);
    const procedure = addService(request, plan, PROCEDURE, procedure_name);
    change(request, procedure, settings);
    return { procedure_id: procedure.id, message: 'Procedure created successfully' };
  },

  'edit-procedure': (request: Request<ProcedureSettings>) => {
    const procedure = procedureOf(request);
    // Only an explicit false disables. An edit that leaves the field out enables a disabled
    // procedure again, which is logged as a change.
    const is_active = request.body.enable_procedure !== false;
    change(request, procedure, {
      ...procedureSettingsOf(request, procedure, procedure),
      is_active,
    });
    return { procedure_id: procedure.id, message: 'Procedure updated successfully' };
  },

  /** Nothing is deleted without a confirmation, which is told how many patients lose their visit. */
  'delete-procedure': (
    request: Request<Sender & { procedure_id?: Id; confirm_delete: string }>,
  ) => {
    const { records, body, today } = request;
    const procedure = procedureOf(request);
    // Both rights are asked for before anything is counted or cancelled, so who lacks one learns
    // nothing about the visits.
    needRight(request, FEES);
    needRight(request, TIMES);
    // Visits of today count, earlier ones are left as they are.
    const booked = records.appointments.where(
      (each) =>
        each.procedure_id === procedure.id && each.appointment_date >= today && isAwaited(each),
    );
    if (text(body.confirm_delete) !== 'true') {
      refuse(500, 'Please confirm the deletion', { appointment_count: String(booked.length) });
    }
    // Cancelling comes before the procedure is touched: staff who may not cancel visits are
    // refused at this point, with the procedure still in place.
    cancelAppointments(request, booked, GONE);
    // Visits in unpaid orders aren't among the appointments found above, so they need a pass of
    // their own. An order is dropped whole, even if just one of its visits is for this procedure.
    for (const order of records.orders.where(({ paid_at }) => !paid_at)) {
      const isOfIt = order.appointments.some((each) => each.procedure_id === procedure.id);
      if (isOfIt) dropOrder(records, order, GONE);
    }
    // The record stays and is only marked, while its hours are removed for good.
    Object.assign(procedure, { is_active: false, is_deleted: true });
    for (const { id } of records.schedules.where((each) => each.service_id === procedure.id)) {
      records.schedules.remove(id);
    }
    logServiceChange(
      request,
      procedure,
      'consultation_type',
      `Procedure ${procedure.procedure_name} deleted`,
    );
    return { message: 'Procedure deleted successfully' };
  },
});

/**
 * Disabled procedures are included, so they count towards the maximum and keep their names taken.
 */
const proceduresOf = ({ records }: Request, plan: Plan) =>
  records.services.where(
    (each) => isOfPlan(plan)(each) && each.consultation_type === PROCEDURE && !each.is_deleted,
  );

function procedureOf(request: Request): Service {
  const { procedure_id } = request.body;
  const name = { ...planToChange(request), consultation_type: PROCEDURE, procedure_id };
  return serviceNamed(request.records, name) ?? refuse(404, 'Procedure not found');
}

function settingsOf(body: Settings, minutes: number) {
  // An empty fee has to become NaN, since Number('') is 0 and would pass as free of charge. A fee
  // of '0' is valid.
  const fees = Number(text(body.fees) || Number.NaN);
  // Missing or unreadable text means no discount; '12.5' gives 12.5.
  const discount_percentage = Number.parseFloat(body.discount_percentage) || 0;
  if (!lengths.includes(minutes)) refuse(400, 'Please choose a duration');
  if (!Number.isInteger(fees) || fees < 0 || fees > MAX_FEE) {
    refuse(400, 'Please enter a valid consultation fees');
  }
  if (discount_percentage < 0 || discount_percentage > 100) {
    refuse(400, 'Discount cannot be more than 100%');
  }
  // Online payment is on unless it is switched off with an explicit false.
  const online_payment_enabled = body.enable_online_payment !== false;
  const instruction = text(body.instruction).slice(0, 500);
  return { minutes, fees, discount_percentage, instruction, online_payment_enabled };
}

function validityOf(body: Settings): number {
  const days = Number(body.reduced_day_count);
  // Days have to be whole, from 0 to 3650. A missing count becomes NaN and is refused.
  if (!Number.isInteger(days) || days < 0 || days > 3650) {
    refuse(400, 'Please enter a valid number of days');
  }
  return days;
}

/**
 * When editing, own is the procedure itself, which may keep its name. Names are compared exactly,
 * so a different case makes a different name.
 */
function procedureSettingsOf(request: Request<ProcedureSettings>, plan: Plan, own?: Service) {
  const { body } = request;
  const procedure_name = text(body.procedure_name).slice(0, 160);
  if (!procedure_name) refuse(400, 'Please enter the procedure name');
  const isTaken = proceduresOf(request, plan).some(
    (other) => other !== own && other.procedure_name === procedure_name,
  );
  if (isTaken) refuse(409, 'A procedure with the same name already exists');
  return { procedure_name, ...settingsOf(body, Number(body.consultation_duration)) };
}

function addService(request: Request, plan: Plan, type: ConsultationType, procedure_name = '') {
  // Asked for before the record is added, so a refusal leaves nothing behind.
  needRight(request, FEES);
  needRight(request, TIMES);
  // Zero minutes and fees are only a start; both callers go on to change, which puts in the
  // checked settings.
  const service = request.records.services.add({
    id: request.records.newId(),
    ...plan,
    consultation_type: type,
    procedure_name,
    minutes: 0,
    fees: 0,
    discount_percentage: 0,
    validity_days: type === 6 ? DEFAULT_VALIDITY : 0,
    instruction: '',
    online_payment_enabled: true,
    is_active: true,
  });
  logServiceChange(request, service, 'consultation_type', `${serviceName(service)} added`);
  return service;
}

/**
 * The code is the one a log is filed under, the name begins its text, and show renders the old and
 * new value.
 */
type Told = [code: string, name: string, show: (value: unknown) => string];

const onOrOff = (value: unknown) => (value ? 'enabled' : 'disabled');

/** How the log tells of each setting. */
const told: Partial<Record<keyof Service, Told>> = {
  procedure_name: ['procedure_name', 'Procedure name', String],
  minutes: ['consultation_duration', 'Consultation duration', (value) => `${value} Mins`],
  fees: ['consultation_fees', 'Consultation fees', (value) => `₹ ${value}`],
  discount_percentage: ['discount', 'Discount', (value) => `${value}%`],
  instruction: ['instruction', 'Instructions', (value) => `"${value}"`],
  validity_days: ['consultation_type', 'Validity', (value) => `${value} days`],
  online_payment_enabled: ['consultation_type', 'Online payment', onOrOff],
  is_active: ['consultation_type', 'Procedure', onOrOff],
};

/** Saving what stands already takes no right: that is the way to the wizard's next step. */
function change(request: Request, service: Service, settings: Partial<Service>): void {
  // A copy is needed because the assignment below alters the service itself, and the log has to
  // tell the old values.
  const before = { ...service };
  // All differences are checked before any is stored. If the fee may be changed but the duration
  // may not, neither is.
  for (const field of Object.keys(settings) as (keyof Service)[]) {
    const isTime = field === 'minutes' || field === 'validity_days';
    if (settings[field] !== before[field]) needRight(request, isTime ? TIMES : FEES);
  }
  Object.assign(service, settings);
  // Settings that weren't sent still equal the copy and are skipped, as are those sent unchanged.
  for (const [field, [code, name, show]] of Object.entries(told) as [keyof Service, Told][]) {
    if (before[field] === service[field]) continue;
    // Fees going from 600 to 650 read "Consultation fees changed from ₹ 600 to ₹ 650". On a new
    // service, with zero minutes, or where the old text was empty, it says "set to" instead.
    const how =
      before.minutes && before[field] !== '' ? `changed from ${show(before[field])}` : 'set';
    logServiceChange(request, service, code, `${name} ${how} to ${show(service[field])}`);
  }
}
