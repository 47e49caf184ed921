import type { listOrgAccounts, queryOrgPermission } from '../../../src/api/account/organisations'
import { ok } from '../../answer'
import { area } from '../../area'
import { DEMO_ID } from '../../trade/parties'

interface QuotaAccount {
  cacheBal: number
  cacheFreezeAmt: number
  accumAllocatedAmt: number
}

const none: QuotaAccount = { cacheBal: 0, cacheFreezeAmt: 0, accumAllocatedAmt: 0 }
const account = (cacheBal: number, cacheFreezeAmt = 0, accumAllocatedAmt = 0): QuotaAccount => ({
  cacheBal,
  cacheFreezeAmt,
  accumAllocatedAmt,
})

/** The money quota that an enterprise hands down to its organisations. */
const quotas = area({
  /** By company, then by organisation; "0" is the company itself. The others don't take part. */
  seed: () =>
    new Map([
      [
        DEMO_ID,
        new Map([
          ['0', account(862_400, 36_500, 480_000)],
          ['9301', account(215_380.5, 18_640, 164_000)],
          ['9302', account(68_200, 9_860.4, 20_000)],
          ['9303', account(41_750.25, 3_200)],
          ['9305', account(20_000)],
          ['9311', account(96_000, 0, 30_000)],
          ['9312', account(30_000, 1_280)],
        ]),
      ],
    ]),
})

/** The account of one organisation, and those of the organisations below it that the caller names. */
quotas.on<typeof listOrgAccounts>('/gateway/bms/org-account/list', ({ user, body, state, text }) => {
  const { organisations = [], companyName, companyId = '' } = user.company ?? {}
  const accounts = state.get(companyId)
  const parent = organisations.find(({ bizId }) => bizId === text('parentOrgId'))
  const below = organisations.filter(({ bizId }) => body.orgIds?.includes(bizId))
  const orgId = parent?.bizId ?? '0'
  return ok([
    {
      orgId,
      orgName: parent?.orgName ?? companyName,
      ...(accounts?.get(orgId) ?? none),
      children: below.map(org => ({
        ...org,
        quotaEnableStatus: accounts?.has(org.bizId) ? '10' : '20',
        cacheBal: accounts?.get(org.bizId)?.cacheBal ?? 0,
        parentOrgName: text('parentOrgName'),
      })),
    },
  ])
})

/** 10: the whole company, 20: an organisation and what lies below it. */
quotas.on<typeof queryOrgPermission>('/gateway/pvx-user/org-manage/permission/query', ({ user }) =>
  ok({ permissionLevel: user.employee?.organisation ? 20 : 10 }),
)

export default quotas
