import { env } from '@/services/settings';

/** The practice's own sites and file hosts: links to them may open inside the application. */
export function ownAddresses(): string[] {
  return [
    env.url,
    env.apiPath,
    env.pemPath,
    env.muApiPath,
    env.imgpath,
    env.filePath,
    env.displayUrl,
    env.muSharePath,
    env.knowledgeCenterPatient,
    `https://${env.doctorContentHost}/`,
    `https://${env.doctorContentHostDevelopment}/`,
  ];
}
