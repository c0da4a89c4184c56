import type { FastifyInstance } from 'fastify';
import type { Journal } from './journal';

/** The cloud log's "PutLogEvents": takes signed batches of records and keeps them to be read. */
export function serveCloudLog(app: FastifyInstance, journal: Journal): void {
  app.post('/log/', (request, response) => {
    const { authorization = '', 'x-amz-target': target } = request.headers;
    if (!/^AWS4-HMAC-SHA256 Credential=.+, ?Signature=[0-9a-f]{64}$/.test(authorization)) {
      return response.code(403).send({ __type: 'MissingAuthenticationTokenException' });
    }
    if (!String(target).endsWith('.PutLogEvents')) {
      return response.code(400).send({ __type: 'UnknownOperationException' });
    }
    const { logGroupName, logStreamName, logEvents } = Object(request.body);
    if (!logGroupName || !logStreamName || !Array.isArray(logEvents)) {
      return response.code(400).send({ __type: 'InvalidParameterException' });
    }
    journal.addLogEvents(
      logEvents.map(({ timestamp, message }) => ({
        logGroupName,
        logStreamName,
        timestamp,
        record: JSON.parse(message),
      })),
    );
    return response.send({ nextSequenceToken: String(journal.logEvents.length) });
  });
}
