/** The platform gives no entry by its id, so it is looked for by what it may be called. */
export async function loadEntry<Entry extends { id: string }, Filter>(
  id: string,
  search: (filter: Filter) => Promise<{ model?: Entry[] }>,
  ...filters: Filter[]
) {
  for (const filter of filters) {
    const found = (await search(filter)).model?.find(entry => entry.id === id)
    if (found) return found
  }
  return undefined
}
