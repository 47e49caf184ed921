/** Under which key the storage keeps a file, read from the file's address. A key stays as it is. */
export const getUrlObjectKey = (address: string | null | undefined) =>
  (address ?? '')
    .trim()
    .replace(/[?#].*$/s, '')
    .replace(/^https?:\/\/[^/]*/i, '')
    .replace(/^\//, '')
