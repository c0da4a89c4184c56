/** Wrong codes that a guest may enter before the number has to be proved anew. */
export const GUEST_ATTEMPTS = 5;

/** What a guest is told after a wrong code. */
export function guestFailure(attemptsLeft: number): { title: string; text: string } {
  if (attemptsLeft > 0) {
    const attempts = attemptsLeft === 1 ? 'attempt' : 'attempts';
    return {
      title: 'Login Failed!',
      text: `OTP does not match. ${attemptsLeft} ${attempts} remaining`,
    };
  }
  return {
    title: 'Unable to join',
    text: 'Unable to authenticate mobile number, you cannot join the consultation. Please try again',
  };
}
