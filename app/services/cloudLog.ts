import axios from 'axios';

export interface RemoteLoggerConfig {
  logGroupName: string;
  logStreamName: string;
  region: string;
  accessKeyId: string;
  secretAccessKey: string;
  /** Milliseconds from the first record of a batch to its upload. */
  uploadFreq: number;
  url: string;
}

export interface CloudLog {
  add(text: string): void;
}

interface LogEvent {
  timestamp: number;
  message: string;
}

/** The service takes a megabyte at a time; a character has at most three bytes. */
const MAX_CHARACTERS = 340_000;

/** A client that uploads records in signed batches; none when a setting is missing. */
export function createCloudLog(config: RemoteLoggerConfig): CloudLog | undefined {
  const { logGroupName, logStreamName, region, accessKeyId, secretAccessKey } = config;
  if (!logGroupName || !logStreamName || !region || !accessKeyId || !secretAccessKey) return;

  let buffer: LogEvent[] = [];

  async function upload(logEvents: LogEvent[]): Promise<void> {
    const { protocol, host, hostname, port, pathname } = new URL(config.url);
    // Signing is loaded with the first batch: it would weigh on every start.
    const { hashOf, signerOf } = await import('./cloudLogSigner');
    const body = JSON.stringify({ logGroupName, logStreamName, logEvents });
    const { headers } = await signerOf(config).sign({
      method: 'POST',
      protocol,
      hostname,
      port: port ? Number(port) : undefined,
      path: pathname,
      headers: {
        host,
        'content-type': 'application/x-amz-json-1.1',
        'x-amz-target': 'Logs_20140328.PutLogEvents',
        'x-amz-content-sha256': await hashOf(body),
      },
    });
    // The HTTP client sets it itself; a browser allows nothing else.
    delete headers.host;
    await axios.post(config.url, body, { headers });
  }

  function uploadAll(): void {
    const events = buffer;
    buffer = [];
    for (const batch of batches(events)) upload(batch).catch(() => {});
  }

  return {
    add(text) {
      if (buffer.length === 0) setTimeout(uploadAll, config.uploadFreq);
      buffer.push({ timestamp: Date.now(), message: text.slice(0, MAX_CHARACTERS) });
    },
  };
}

function batches(events: LogEvent[]): LogEvent[][] {
  const result: LogEvent[][] = [];
  let room = 0;
  for (const event of events) {
    if (result.length === 0 || event.message.length > room) {
      result.push([]);
      room = MAX_CHARACTERS;
    }
    result[result.length - 1].push(event);
    room -= event.message.length;
  }
  return result;
}
