import type { queryProtocols } from '../../../src/api/account/agreements'
import { ok } from '../../answer'
import { area } from '../../area'
import { agreements } from '../../agreements'

const ALL = 'S12'

const protocols = area()

protocols.onOpen<typeof queryProtocols>('P /protocol/batch-query-list', ({ text, outsideUrl }) =>
  ok(
    agreements
      .filter(({ place }) => [ALL, place].includes(text('dispLocation')))
      .map(agreement => ({
        id: String(agreements.indexOf(agreement) + 1),
        shortName: agreement.title,
        fullName: agreement.title,
        fileUrl: `${outsideUrl}/h5/agreements/${agreement.file}`,
      })),
  ),
)

export default protocols
