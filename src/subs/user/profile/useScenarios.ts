/*
 * Runs the two ways into the sheet of editions and the command that confirms a choice in it.
 * Either entry stores an occasion, which carries its tracking data, its filter of scenarios and
 * what to do with the one picked. The submit command hands the choice to whichever occasion was
 * stored last, so it needs to know nothing of registering or widening. Creating goes on to the
 * licence form, while widening sends the change of type to the platform from here.
 */
import { ref, shallowRef } from 'vue'
import { updateCompanyType } from '@/api/account/companies'
import { CarryCooperatorType } from '@/configs/business-enums'
import { isTmsOnlyCompany } from '@/features/account/editions'
import { guardRealName } from '@/features/account/guards'
import { clearTrackOpenedScope, getTrackOpenedScope } from '@/features/account/opened-scope'
import { licenceFormPage } from '@/features/account/pages'
import { finishSubmissionWithIdentityPrompt } from '@/features/certification/submit/closing'
import { EnterpriseFlowSource } from '@/features/certification/tracking'
import type { Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import type { CompanyPapers } from './company-view'
import { askCertificationConsent } from './consent'
import { canAdd, canCreate, type Scenario } from './scenarios'
import {
  trackAddBusinessScopeClick,
  trackBizScenarioConfirm,
  trackBizScenarioPopup,
  trackCreateEnterpriseClick,
} from './tracking'

/** What the sheet of the editions was opened for. */
interface Occasion {
  tracked: { source: string; opened_scope: string }
  isOffered: (scenario: Scenario) => boolean
  take: (step: Step, scenario: Scenario) => Promise<unknown>
}

const { CREATE_ENTERPRISE, CHANGE_INFO } = EnterpriseFlowSource
const { PROFESSIONAL, SMALL_SHIPPER } = CarryCooperatorType

/**
 * For SMALL_SHIPPER the address also gets `smeAuth: 1`; for the others the spread of `false` adds
 * no key at all.
 */
const openRegistration = ({ carryCooperatorType, companyType }: Scenario) =>
  licenceFormPage.open({
    type: 'add',
    carryCooperatorType,
    value: companyType,
    fromCache: 1,
    source: CREATE_ENTERPRISE,
    ...(carryCooperatorType === SMALL_SHIPPER && { smeAuth: 1 }),
  })

async function changeBusinessScope(step: Step, { companyId, latestStatus }: CompanyPapers, target: string) {
  await step.ask(guardRealName())
  // A company with no recorded type counts as PROFESSIONAL. `||` covers an empty string too, which
  // `??` would send on.
  const currentCarryCooperatorType = latestStatus.carryCooperatorType || PROFESSIONAL
  await step.send(() =>
    updateCompanyType({ companyId, currentCarryCooperatorType, targetCarryCooperatorType: target }),
  )
  // Comes after the awaited update, which has changed the very scope that addBusinessScope reports
  // when it tracks.
  clearTrackOpenedScope()
  await finishSubmissionWithIdentityPrompt(
    step,
    { companyId },
    target === PROFESSIONAL ? '业务范围已开通，请补全企业资料' : '业务范围变更成功',
  )
}

/** Creating a company and widening one: both begin with the choice of an edition. */
export function useScenarios(catchUp: () => unknown) {
  const user = useUserStore()
  const isOpen = ref(false)
  // Holds functions and is replaced as a whole, so a shallow ref is enough.
  const occasion = shallowRef<Occasion>()

  function open(given: Occasion) {
    occasion.value = given
    isOpen.value = true
    trackBizScenarioPopup(given.tracked)
  }

  const createEnterprise = useCommand({
    async run(step) {
      await askCertificationConsent(step)
      trackCreateEnterpriseClick()
      open({
        tracked: { source: EnterpriseFlowSource.wordOf(CREATE_ENTERPRISE), opened_scope: '' },
        isOffered: scenario => canCreate(scenario, user.companyModel?.companyType),
        // The sheet closes before the form opens. The comma expression still returns the result of
        // opening, so submit waits for it.
        take: (_step, scenario) => ((isOpen.value = false), openRegistration(scenario)),
      })
    },
  })

  const addBusinessScope = useCommand({
    async run(step, company: CompanyPapers) {
      // Read once before either event, so that the click and the popup report the same scope.
      const opened_scope = await step.wait(getTrackOpenedScope())
      trackAddBusinessScopeClick({ opened_scope, company_name: user.companyModel?.companyName ?? '' })
      if (isTmsOnlyCompany(company.latestStatus))
        return useGlobalMessageStore().notify('您当前企业类型为TMS系统，变更企业类型，请在舟衡货主PC端操作。')
      open({
        tracked: { source: EnterpriseFlowSource.wordOf(CHANGE_INFO), opened_scope },
        isOffered: scenario => canAdd(scenario, company.latestStatus),
        // `taking` is the step of the submit command. The step of this run belongs to a command
        // that has ended by the time the user picks an edition.
        take: (taking, scenario) => changeBusinessScope(taking, company, scenario.carryCooperatorType),
      })
    },
  })

  const submit = useCommand({
    catchUp,
    run(step, scenario: Scenario) {
      // With no occasion stored the spread adds nothing, and the next line returns undefined
      // without acting.
      trackBizScenarioConfirm({ ...occasion.value?.tracked, selected_scope: scenario.carryCooperatorType })
      return occasion.value?.take(step, scenario)
    },
  })

  return {
    isOpen,
    occasion,
    createEnterprise: createEnterprise.run,
    addBusinessScope: addBusinessScope.run,
    submit: submit.run,
    submitting: submit.isRunning,
  }
}
