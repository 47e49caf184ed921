import type { queryProtocols } from '../../../src/api/account/agreements'
import { ok } from '../../answer'
import { area } from '../../area'
import { agreements } from '../../agreements'

const protocols = area()

protocols.onOpen<typeof queryProtocols>('P /protocol/batch-query-list', ({ outsideUrl }) =>
  ok(
    agreements.map(({ file, title }, index) => ({
      id: String(index + 1),
      shortName: title,
      fullName: title,
      fileUrl: `${outsideUrl}/h5/agreements/${file}`,
    })),
  ),
)

export default protocols
