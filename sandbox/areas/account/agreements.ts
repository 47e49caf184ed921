/*
 * Tells the app which agreements to show at a place, and keeps which of them a person has signed
 * for a company. The list is open to visitors, while signing and reading back need a login.
 * Signing adds ids to the area's map under a key of person and company, and the query reads the
 * same key and joins the ids with commas.
 */
import type {
  getContract,
  getShipperContractSign,
  insertShipperContractSignRecord,
  queryProtocols,
} from '../../../src/api/account/agreements'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import type { Account } from '../../people/people'
import { agreements } from './agreement-texts'

/**
 * Asking for this place lists every agreement. One without a place of its own appears only there.
 */
const ALL = 'S12'

/** The ids of the agreements that each person has signed for a company. */
const protocols = area({ seed: () => new Map<string, string[]>() })

const signerOf = ({ person, company }: Account) => `${person?.userBaseId}/${company?.companyId}`

protocols.onOpen<typeof queryProtocols>('P /protocol/batch-query-list', ({ text, outsideUrl }) =>
  ok(
    agreements
      .filter(({ place }) => [ALL, place].includes(text('dispLocation')))
      .map(agreement => ({
        id: String(agreements.indexOf(agreement) + 1),
        shortName: agreement.title,
        fullName: agreement.title,
        isEffective: '1',
        fileUrl: `${outsideUrl}/h5/agreements/${agreement.file}`,
      })),
  ),
)

protocols.on<typeof getShipperContractSign>(
  'S /shipper-contract-sign/get-by-user-and-company',
  ({ state, user }) => {
    // Whoever has signed nothing gets a null model, not an empty list of ids.
    const ids = state.get(signerOf(user))
    return ok(ids ? { contractId: ids.join(',') } : null)
  },
)

protocols.on<typeof insertShipperContractSignRecord>(
  'S /shipper-contract-sign/insert-record',
  'anybody',
  ({ state, user, text }) => {
    const signer = signerOf(user)
    // The request names the signer too, and both of its ids must match the login before anything
    // is stored.
    if (signer !== `${text('userBaseId')}/${text('companyId')}`) return fail('只能为本人签署协议')
    // Merges without duplicates: after "3", signing "1,3" leaves 3 and 1.
    state.set(signer, [...new Set([...(state.get(signer) ?? []), ...text('contractId').split(',')])])
    return ok(true)
  },
)

protocols.on<typeof getContract>('S /contract-sign/get-goods-sign-url', ({ outsideUrl }) =>
  ok({ type: '10', url: `${outsideUrl}/h5/goods-contract` }),
)

export default protocols
