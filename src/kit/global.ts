/** Puts a value where the browser's console finds it by name. */
export function publishGlobal(name: string, value: unknown) {
  Object.assign(globalThis, { [name]: value })
}
