import { checkDynamicConfig, getMainBody, type NetworkMainBody } from '@/api/pricing/main-bodies'
import { rowsOf } from '@/service/paging'
import { companyRecord } from '@/store/account-record'
import { ownCompanyId } from '@/store/own-company'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'

/** Never offered, and dropped from a stored form. */
export const EXCLUDED_NETWORK_MAIN_BODY_ID = 'bad36438d49748959bb75d72d181b09c'

/** A company of the platform that contracts the transport and writes the special invoice. */
export interface MainBody {
  mainId: string
  bodyName: string
  subjPlfFlagCode: string
  /** Older forms name the body by this. */
  companyId?: string
}

export interface NetworkMainBodyLookup {
  list: MainBody[]
  /** What is chosen without asking the user. */
  defaultBody?: MainBody
  inDynamicWhitelist: boolean
}

/** The body that the user last chose in this company. */
export const rememberedMainBody = companyRecord<{ mainBodyId: string }>('networkMainInfo-')

/** The service answers with a list, a record around a list, or a single body. */
function bodiesOf(model: Awaited<ReturnType<typeof getMainBody>>['model']): NetworkMainBody[] {
  if (model && 'mainBodyId' in model) return [model]
  return rowsOf(model && 'model' in model ? model.model : (model as NetworkMainBody[]))
}

const toMainBody = (body: NetworkMainBody): MainBody => ({
  mainId: asText(body.mainBodyId),
  bodyName: asText(body.mainBodyName) || asText(body.companyName),
  subjPlfFlagCode: asText(body.subjPlfFlagCode),
  companyId: asText(body.companyId),
})

/** The bodies that serve a route, with its mileage in metres. Rejects when they can't be had: that is not "none". */
export async function fetchNetworkMainBodies(route: {
  sendAddrProvince: string
  receiveAddrProvince: string
  transportMileage: string
}): Promise<NetworkMainBodyLookup> {
  const companyId = ownCompanyId()
  if (!companyId) return { list: [], inDynamicWhitelist: false }

  const [inDynamicWhitelist, { model }] = await Promise.all([
    checkDynamicConfig({ bizId: companyId, bizType: '10' }).then(
      answer => answer.model === true,
      () => false,
    ),
    getMainBody({ ...route, companyId, companyName: useUserStore().companyModel?.companyName, scene: '10' }),
  ])
  const list = bodiesOf(model)
    .map(toMainBody)
    .filter(body => body.mainId !== EXCLUDED_NETWORK_MAIN_BODY_ID)
  return {
    list,
    inDynamicWhitelist,
    defaultBody: list.length === 1 || inDynamicWhitelist ? list[0] : undefined,
  }
}
