const FIFTEEN_MINUTES = 15 * 60 * 1000;

/**
 * Whether the link of an instant consultation has had its time. The server's times are UTC; one that is
 * missing or can't be read never expires.
 */
export function isLinkExpired(linkGeneratedAt: string | undefined, now: number): boolean {
  const [day, time = ''] = (linkGeneratedAt ?? '').split(/[ T]/);
  return now - Date.parse(`${day}T${time.slice(0, 8)}Z`) > FIFTEEN_MINUTES;
}
