import type { deleteMultiLine } from '../../../src/api/places/multi-lines'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { book, findEntry, removeEntry } from './book'

/** Lines with many stops: the tours of the address book. */
const multiLines = area()

multiLines.on<typeof deleteMultiLine>('S /plt-company-multi-line-address/delete', ({ of, user, body }) => {
  const tour = findEntry(of(book), user.company?.companyId, body.lineId)
  if (tour?.kind !== 'tour') return fail('线路不存在或已删除')
  removeEntry(of(book), tour)
  return ok()
})

export default multiLines
