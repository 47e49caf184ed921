/** What a browser can't do rejects with this, at once; callers show their own text. */
export class NotAvailable extends Error {
  constructor(what: string) {
    super(`not available here: ${what}`)
  }
}
