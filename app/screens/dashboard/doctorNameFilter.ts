/** The choice for all doctors that every doctor filter offers, defaults to and recognises. */
export const doctorNameFilterSubType = {
  all: { title: 'All', value: 'all' },
};
