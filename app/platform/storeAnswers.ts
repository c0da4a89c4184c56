export function versionInAppStore(answer: unknown): string | undefined {
  return (answer as { results?: { version?: string }[] } | undefined)?.results?.[0]?.version;
}

/** The page carries its facts as nested lists in a script; the version is the text that stands alone. */
export function versionInPlayStore(page: string): string | undefined {
  return /\[\[\["(\d+(?:\.\d+)+)"\]\]/.exec(page)?.[1];
}
