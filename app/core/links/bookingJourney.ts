/** What the screens of one patient's booking share until it is finished or left. */
export const doctorProfileParams: { doctorProfile?: Record<string, any> } = {};
