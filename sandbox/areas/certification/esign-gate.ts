import type {
  checkAdminFuncPermission,
  queryCompanyCertStatus,
  queryEsignCertConfig,
} from '../../../src/api/certification/esign-gate'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { isAdministrator } from '../../people/people'
import { inDays } from '../../trade/entries'

const CHANNEL = '111'
const DAYS_OF_GRACE = 30

/** What the platform asks of companies without an e-sign certificate before they ship; at first, nothing. */
const gate = area({
  seed: () => ({ demand: '' }),
})

gate.on<typeof checkAdminFuncPermission>('S /company-member/check-admin-func-permission', ({ user }) =>
  ok(isAdministrator(user)),
)

gate.on<typeof queryEsignCertConfig>('S /esign-cert-config/query', ({ state: { demand } }) =>
  ok({
    platformDefaultChannel: CHANNEL,
    strongAuthSwitch: '10',
    esignFaceEntrySwitch: '10',
    channelConfigs: [
      {
        platformCertChannel: CHANNEL,
        forceCertEffFlag: demand === 'restrict' ? '1' : '0',
        remindSwitch: demand === 'remind' ? '1' : '0',
        remindDeadlineTime: inDays(DAYS_OF_GRACE),
      },
      // A shipper who has just handed in their papers is led to their e-seal.
      { certChannel: '151', forceCertEffFlag: '1' },
    ],
  }),
)

gate.on<typeof queryCompanyCertStatus>(
  'S /esign-cert/co/company-cert-status',
  ({ user: { company }, people }) => {
    if (!company) return fail('请先加入企业')
    const creator = people.accounts.find(
      account => account.company === company && isAdministrator(account),
    )?.person
    const { companyType, status } = company
    return ok({
      certStatus: status.certStatus,
      companyType,
      creatorName: creator?.name,
      creatorMobile: creator?.phone,
    })
  },
)

/** `/control/esign-gate?demand=restrict` bars them from shipping, `remind` reminds them once a day. */
gate.control('esign-gate', ({ state, query }) => void (state.demand = query.demand ?? ''))

export default gate
