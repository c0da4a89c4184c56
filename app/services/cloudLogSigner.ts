import { Sha256 } from '@aws-crypto/sha256-js';
import { SignatureV4 } from '@smithy/signature-v4';

interface Account {
  region: string;
  accessKeyId: string;
  secretAccessKey: string;
}

let signer: SignatureV4 | undefined;

/** Signs what is sent to the log service with the keys of its account. */
export function signerOf({ region, accessKeyId, secretAccessKey }: Account): SignatureV4 {
  signer ??= new SignatureV4({
    service: 'logs',
    region,
    credentials: { accessKeyId, secretAccessKey },
    sha256: Sha256,
  });
  return signer;
}
