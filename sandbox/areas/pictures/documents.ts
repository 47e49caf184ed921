import type { Call } from '../../area'
import { pdf } from '../../formats/pdf'
import files, { addressOf } from './files'

/** Puts a document of these lines into the storage, and gives its address. */
export function issueDocument(
  { of, outsideUrl }: Pick<Call<unknown>, 'of' | 'outsideUrl'>,
  folder: string,
  id: string,
  lines: string[],
) {
  const key = `${folder}/${id}.pdf`
  const bytes = new TextEncoder().encode(pdf(lines))
  of(files).stored.set(key, { fileName: `${id}.pdf`, contentType: 'application/pdf', bytes })
  return addressOf(outsideUrl, key)
}
