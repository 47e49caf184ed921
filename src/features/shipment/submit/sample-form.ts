/*
 * Builds a form for tests and runs the rules on it. One function lays the filled patch and then
 * the test's own changes over the default form. The other gives the rules that form, together with
 * a known route, an accepted agreement and platform checks that raise no objection, and returns
 * the text of the first issue.
 */
import dayjs from 'dayjs'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { applyPatch } from '@/utils/records'
import { createDefaultPublishForm, type FormPatch } from '../form/new-form'
import { computeVisibleFieldKeys } from '../templates/visibility'
import { firstIssue, type RuleList } from './rule'

/**
 * On 3 May, `inDays(2, '08:00:00')` gives 5 May at 08:00:00. The clock becomes part of the format
 * string, so it may hold only digits and colons: dayjs would replace letters such as H or m.
 */
export const inDays = (days: number, clock = '12:00:00') =>
  dayjs().add(days, 'day').format(`YYYY-MM-DD ${clock}`)

/**
 * The times are worked out once, when the module loads, and count from today, so loading lies
 * before unloading whenever the tests run.
 */
const FILLED: FormPatch = {
  shippingInfo: {
    sendAddrShortName: '宝山仓库',
    sendAddrDetail: '宝杨路 1 号',
    sendLnt: '121.48',
    sendLat: '31.39',
    sendLinker: '王师傅',
    sendPhoneNumber: '13900000001',
    receiveAddrShortName: '昆山工地',
    receiveAddrDetail: '前进路 2 号',
    receiveLnt: '120.98',
    receiveLat: '31.38',
    receiveLinker: '李经理',
    receivePhoneNumber: '13900000002',
    transportMileage: '61000',
    loadStime: inDays(1, '08:00:00'),
    loadEtime: inDays(1),
    unloadStime: inDays(2, '08:00:00'),
    unloadEtime: inDays(2),
    goodsValidEtime: inDays(10),
  },
  goodsItemInfo: { goodsName: '螺纹钢', pricingTotalQuantity: 30, goodsTotalWeight: 30 },
  vehicleTypeLength: '长13 平板',
  settlementInfo: {
    invoiceType: 20,
    networkMainBodyId: '7',
    networkMainBodyName: '岚岳物流',
    taxRate: '9',
    unitPrice: '100',
    settlementPeriod: '7',
    lossDeductible: { goodsLostValue: '3500' },
  },
  handlerId: '5',
  handlerName: '周敏',
}

/** For tests: a shipment for drivers, with a special invoice, that breaks no rule until it is changed. */
export function sampleForm(...changes: FormPatch[]) {
  const form = createDefaultPublishForm()
  // The changes come after FILLED, so a test names only what it wants different.
  for (const patch of [FILLED, ...changes]) applyPatch(form, patch)
  return form
}

/** For tests: what the user is told of a form against which the platform has nothing. */
export async function complaintAbout(form: PublishFormData, rules: RuleList, isDraft = false) {
  const issue = await firstIssue(rules, {
    form,
    isDraft,
    visible: key => computeVisibleFieldKeys(form, []).includes(key),
    routeStatus: 'success',
    validLimitDays: 365,
    isAgreed: true,
    checkPriceLimit: async () => undefined,
    checkGuarantee: async () => undefined,
    ensureMainBodyContractSigned: async () => true,
  })
  return issue?.text
}
