/** What the snackbar says while files are moving; uploads come before downloads. */
export function transferText(uploads: number, downloads: number): string {
  const files = (count: number) => `${count} ${count === 1 ? 'File is' : 'Files are'}`;
  if (uploads > 0) return `${files(uploads)} being uploaded`;
  if (downloads > 0) return `${files(downloads)} downloading`;
  return '';
}
