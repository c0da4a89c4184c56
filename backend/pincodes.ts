/** Sorting districts, the first three digits of a pincode: city, state and its tax-list code. */
const districts: Record<string, [city: string, state: string, code: string]> = {
  110: ['New Delhi', 'Delhi', '7'],
  122: ['Gurugram', 'Haryana', '6'],
  160: ['Chandigarh', 'Chandigarh', '4'],
  226: ['Lucknow', 'Uttar Pradesh', '9'],
  302: ['Jaipur', 'Rajasthan', '8'],
  380: ['Ahmedabad', 'Gujarat', '24'],
  400: ['Mumbai', 'Maharashtra', '27'],
  411: ['Pune', 'Maharashtra', '27'],
  440: ['Nagpur', 'Maharashtra', '27'],
  462: ['Bhopal', 'Madhya Pradesh', '23'],
  500: ['Hyderabad', 'Telangana', '36'],
  560: ['Bengaluru', 'Karnataka', '29'],
  600: ['Chennai', 'Tamil Nadu', '33'],
  682: ['Kochi', 'Kerala', '32'],
  700: ['Kolkata', 'West Bengal', '19'],
  800: ['Patna', 'Bihar', '10'],
};

/** Where a pincode is; nothing for one that isn't known here. */
export function placeOfPincode(pincode: string) {
  const district = /^\d{6}$/.test(pincode) && districts[pincode.slice(0, 3)];
  if (!district) return undefined;
  const [city_name, state_name, state_code] = district;
  return { city_name, state_name, state_code };
}
