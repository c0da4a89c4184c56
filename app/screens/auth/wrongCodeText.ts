/** What the older way in says of a wrong code. */
export const wrongCodeText = (attemptsLeft: number): string =>
  attemptsLeft > 0
    ? `OTP does not match. ${attemptsLeft} attempts remaining.`
    : 'Your have exceeded the maximum number of attempt';
