/*
 * Loads the list of company records with their papers and e-seals, and runs the actions offered on
 * them. loadRecords fetches a page first and then adds the extras, whose failure leaves a gap in
 * the record but doesn't fail the list. Actions go through commands that demand a right and then
 * show the former administrator, transfer the role or start the change of a paper.
 */
import { pageQueryCompanyApplies, type CompanyApply } from '@/api/account/companies'
import { queryEnterpriseQualification, type EnterpriseQualification } from '@/api/certification/certification'
import { askAtRoot } from '@/components/floating/ask-at-root'
import { CarryCooperatorType, SmeCompanyType } from '@/configs/business-enums'
import type { LicenceQuery } from '@/features/account/pages'
import { CertificationStep, openStepChange } from '@/features/account/papers'
import { AccountRights } from '@/features/account/rights'
import { openEsealAgreement } from '@/features/certification/e-seal/agreement'
import {
  hasEnterpriseEseal,
  loadEnterpriseCerts,
  type EsealCertificate,
} from '@/features/certification/e-seal/certificates'
import { CertificationRights } from '@/features/certification/rights'
import ManagerSheet from '@/features/profile/papers/ManagerSheet.vue'
import {
  checkCooperatorTypeChange,
  confirmLetterChange,
  demandLegalPerson,
} from '@/features/profile/papers/paper-changes'
import type { PaperLink } from '@/features/profile/papers/paper-line'
import type { Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { usePagedList } from '@/hooks/usePagedList'
import { loadRights, may } from '@/store/rights'
import { asText } from '@/utils/text'
import { isUnsubmitted, statusOf } from './record-view'

export interface BusinessRecord extends CompanyApply {
  /** Missing when they didn't come. */
  papers?: EnterpriseQualification | null
  /**
   * Says that an e-seal applies to this record and the user may sign, not that the certificate has
   * been loaded.
   */
  hasEseal: boolean
  /** Missing when it didn't come. */
  eseal?: EsealCertificate
}

const loadPapers = async (companyId: string, options?: Parameters<typeof queryEnterpriseQualification>[1]) =>
  (await queryEnterpriseQualification({ companyId }, options)).model

/**
 * The handler returns undefined, so a caught failure turns into a missing value for the code that
 * follows.
 */
const logged = (what: string) => (error: unknown) => void console.error(what, error)

async function loadRecords(currentPage: number, pageLength: number) {
  // Rights are fetched alongside because `may` reads them just below. If they fail the list still
  // loads; if the page query fails, the whole load does.
  const [{ model, total }] = await Promise.all([
    pageQueryCompanyApplies({ currentPage, pageLength, filterModel: { applyType: '10' } }),
    loadRights().catch(logged('[records]')),
  ])
  const records = model ?? []
  const signers = records.filter(
    record =>
      may(CertificationRights.enterpriseESign) &&
      record.companyType !== SmeCompanyType.PERSONAL &&
      hasEnterpriseEseal(record),
  )
  // Every papers request catches its own failure, so one company's error costs only that company
  // its papers. Promise.all keeps the order of the records, which the lookup by index below
  // depends on.
  const [eseals, papers] = await Promise.all([
    loadEnterpriseCerts(signers.map(({ companyId }) => companyId)).catch(logged('[records]')),
    Promise.all(records.map(({ companyId }) => loadPapers(companyId).catch(logged('获取企业详情失败')))),
  ])
  // `signers` holds the same objects as `records`, so includes can compare by identity. If the
  // certificates failed to load, eseal is undefined; if they loaded without this company, it is an
  // empty object, and the view can tell the two apart.
  const list = records.map((record, index): BusinessRecord => ({
    ...record,
    papers: papers[index],
    hasEseal: signers.includes(record),
    eseal: eseals && (eseals.get(record.companyId) ?? {}),
  }))
  return { list, total }
}

/**
 * Only the two small company types get a prefilled query. `||` makes an empty edition fall back to
 * SMALL_SHIPPER as well, and fromCache is set only while the licence is unsubmitted.
 */
function licenceQueryOf(record: BusinessRecord): LicenceQuery {
  const { companyType, carryCooperatorType } = record
  if (companyType === SmeCompanyType.PERSONAL || companyType === SmeCompanyType.ENTERPRISE)
    return {
      companyType,
      carryCooperatorType: asText(carryCooperatorType) || CarryCooperatorType.SMALL_SHIPPER,
      source: 'business_records',
      fromCache: isUnsubmitted(statusOf(record, CertificationStep.LICENCE)) ? 1 : undefined,
    }
  return {}
}

async function startCertItemAction(step: Step, record: BusinessRecord, paper: CertificationStep) {
  const { companyId, carryCooperatorType, signType } = record
  const status = statusOf(record, paper)
  // Comes before anything specific to the paper, so a stop here leaves the letter unasked and the
  // change page unopened.
  await checkCooperatorTypeChange(step, { companyId, carryCooperatorType, status })
  // A letter needs the legal person's details from the papers. If those failed to load with the
  // list they are requested once more, and this time a failure isn't swallowed.
  if (paper === CertificationStep.LETTER) {
    demandLegalPerson(
      record.papers ?? (await step.wait(loadPapers(companyId))),
      '请先上传营业执照补全法人信息',
    )
    await confirmLetterChange(step, companyId, { signType, auditStatus: status })
  }
  // For papers other than the licence the spread value is false and adds nothing.
  await openStepChange(paper, {
    companyId,
    ...(paper === CertificationStep.LICENCE && licenceQueryOf(record)),
  })
}

export function useBusinessRecords() {
  const list = usePagedList({ load: loadRecords, rowKey: record => record.companyId })

  const act = useCommand({
    needs: AccountRights.changePapers,
    run(step, action: PaperLink['action'], record: BusinessRecord, paper: CertificationStep) {
      // The sheet gets the list's reload, so the records can be brought up to date from there.
      if (action === 'showFormerAdmin')
        return askAtRoot(ManagerSheet, { papers: record.papers, catchUp: list.reload })
      // A transfer opens the step directly, without the edition check and the letter confirmation
      // that a change goes through.
      if (action === 'transferAdmin') return openStepChange(paper, { companyId: record.companyId })
      return startCertItemAction(step, record, paper)
    },
  })

  const authenticate = useCommand({
    needs: CertificationRights.enterpriseESign,
    // isOnPage is passed as a function, not called here, so the agreement flow can ask at a later
    // moment whether the user is still on the page.
    run: (step, companyId: string) => openEsealAgreement({ scene: 'enterprise', companyId }, step.isOnPage),
  })

  return { list, act: act.run, authenticate: authenticate.run }
}
