/** Reads until there is a value or the time is up. */
export async function waitFor<Value>(read: () => Value, maxWaitMs: number) {
  const end = Date.now() + maxWaitMs
  let value = read()
  while (!value && Date.now() < end) {
    await new Promise(resolve => setTimeout(resolve, 300))
    value = read()
  }
  return value
}
