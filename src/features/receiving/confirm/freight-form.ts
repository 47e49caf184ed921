// The form on which weights and deductions are confirmed: of a full truck, or step by step.
import { calcBatchConfirm, calcFullConfirm } from '@/api/receiving/confirmation'
import type {
  CalcResult,
  ConfirmPayload,
  ConfirmPayloadBase,
  StepAmounts,
} from '@/api/receiving/confirmation-types'
import type { InboundDetail } from '@/api/receiving/inbound-types'
import type { Side } from '@/features/places/address/address'
import { numberOf } from '@/utils/figures'
import { isSameCode } from '@/utils/text'
import { amountText, typedAmount, weightText } from '../amounts/figures'
import { DEDUCTION_REASON_OTHER, needsReason, type Deductions } from '../deductions/deductions'
import { LoadConfirmStatus } from '../model/codes'
import type { Scene } from './useConfirmation'

/**
 * Holds the figures as text, the way they are typed; they become numbers only in the payload. The
 * presence of the key `loadPayFrtfee`, even with an undefined value, marks a form as step by step,
 * so a full truck's form must not have it.
 */
export interface ConfirmForm extends Deductions, Record<`${Side}${'Weight' | 'Grosswt' | 'Tarewt'}`, string> {
  /** Only step by step: the pay before deductions. */
  loadPayFrtfee?: string
  /** Only step by step: the pay before deductions. */
  arrivePayFrtfee?: string
}

export const ConfirmSubmitType = { BATCH_LOAD: 1, BATCH_UNLOAD: 2, BATCH_BOTH: 3, FULL: 4 } as const

/**
 * A missing net weight starts as 0, whereas missing gross and tare weights stay empty and are
 * later sent as null. A reason type of 0 becomes undefined, the same as none chosen.
 */
const buildInitialConfirmForm = ({ waybill, recv, detailExtra }: InboundDetail): ConfirmForm => ({
  loadWeight: weightText(waybill?.loadWeight || 0),
  loadGrosswt: weightText(recv?.loadGrosswt),
  loadTarewt: weightText(recv?.loadTarewt),
  unloadWeight: weightText(waybill?.unloadWeight || 0),
  unloadGrosswt: weightText(recv?.unloadGrosswt),
  unloadTarewt: weightText(recv?.unloadTarewt),
  ...serverDeductions({ feeDetail: recv }),
  roundMtd: detailExtra?.roundMtd,
  subsFrtfee: amountText(recv?.subsFrtfee),
  othDet: amountText(recv?.othDet),
  frtfeeDetReasonType: numberOf(detailExtra?.frtfeeDetReasonType) || undefined,
  frtfeeDetReason: detailExtra?.frtfeeDetReason,
})

/** The platform leaves out deductions that there aren't. */
const serverDeductions = ({ feeDetail }: CalcResult) => ({
  kuiTonsDet: amountText(feeDetail?.kuiTonsDet || 0),
  fixDet: amountText(feeDetail?.fixDet || 0),
  roundAmt: amountText(feeDetail?.roundAmt || 0),
})

/** Each is sent in some cases only. */
type Optional = 'frtfeeDetReasonType' | 'frtfeeDetReason' | 'loadPayFrtfee' | 'arrivePayFrtfee'

/** Once the loading is confirmed, its freight goes along as it is stored, whatever was typed before. */
const confirmedLoadPay = ({ recv, detailExtra }: InboundDetail) =>
  isSameCode(detailExtra?.loadCfmStatus, LoadConfirmStatus.CONFIRMED)
    ? numberOf(recv?.loadPayFrtfee)
    : undefined

/** A field that the form gains fails the type check here until it is sent. */
const buildConfirmPayloadBase = (form: ConfirmForm, detail: InboundDetail): ConfirmPayloadBase =>
  ({
    waybillId: detail.waybill?.waybillId ?? '',
    loadWeight: numberOf(form.loadWeight) ?? null,
    loadGrosswt: numberOf(form.loadGrosswt) ?? null,
    loadTarewt: numberOf(form.loadTarewt) ?? null,
    unloadWeight: numberOf(form.unloadWeight) ?? null,
    unloadGrosswt: numberOf(form.unloadGrosswt) ?? null,
    unloadTarewt: numberOf(form.unloadTarewt) ?? null,
    kuiTonsDet: typedAmount(form.kuiTonsDet),
    fixDet: typedAmount(form.fixDet),
    roundAmt: typedAmount(form.roundAmt),
    roundMtd: form.roundMtd,
    subsFrtfee: typedAmount(form.subsFrtfee),
    othDet: typedAmount(form.othDet),
    ...(needsReason(form) && { frtfeeDetReasonType: form.frtfeeDetReasonType }),
    ...(form.frtfeeDetReasonType === DEDUCTION_REASON_OTHER && { frtfeeDetReason: form.frtfeeDetReason }),
    ...('loadPayFrtfee' in form && {
      loadPayFrtfee: confirmedLoadPay(detail) ?? typedAmount(form.loadPayFrtfee),
      arrivePayFrtfee: typedAmount(form.arrivePayFrtfee),
    }),
  }) satisfies ConfirmPayloadBase & Record<Exclude<keyof ConfirmForm, Optional>, unknown>

/**
 * Shares its base with the calculation, so the same form submits the same weights and deductions
 * that were calculated. Only the status and the kind of confirmation are added.
 */
export const buildSubmitPayload = (
  form: ConfirmForm,
  detail: InboundDetail,
  confirmType: ConfirmPayload['confirmType'],
): ConfirmPayload => ({
  ...buildConfirmPayloadBase(form, detail),
  wabillStatus: detail.recv?.waybillStatus ?? '',
  confirmType,
})

/**
 * The context is spread after the base and wins where both have a field; the settlement type comes
 * last and wins over either.
 */
const calculateWith =
  (operation: typeof calcFullConfirm): Scene<ConfirmForm>['calculate'] =>
  (form, detail, context) =>
    operation({
      ...buildConfirmPayloadBase(form, detail),
      ...context,
      settlementType: detail.waybill?.settlementType ?? '',
    })

/**
 * A missing step gives two undefined figures, not an empty list, so the number of figures doesn't
 * depend on the answer.
 */
const sumsOf = (step: StepAmounts = {}) => [step.frtfee, step.totalAmt]

/**
 * The rules for confirming a full truck in one go. `formOf` fills the form from the stored detail,
 * `calculate` sends it, and `takeOver` picks the three deductions out of the answer, with 0 for
 * those left out. `roundAmt` comes back that way and isn't among the inputs.
 */
export const FULL_SCENE: Scene<ConfirmForm> = {
  type: 'full-confirm',
  kind: 'full_load',
  actions: ['receive'],
  noIdText: '运单ID不能为空',
  // A full truck has its whole pay under the unloading step.
  figuresOf: ({ feeDetail }) => sumsOf(feeDetail?.arrivePay),
  formOf: buildInitialConfirmForm,
  restsOn: { kuiTonsDet: ['loadWeight', 'unloadWeight'] },
  inputs: ['loadWeight', 'unloadWeight', 'kuiTonsDet', 'fixDet', 'roundMtd', 'subsFrtfee', 'othDet'],
  calculate: calculateWith(calcFullConfirm),
  takeOver: serverDeductions,
}

/**
 * Takes over whatever it doesn't override, such as `restsOn` and `noIdText`, so a change to those
 * in the full scene applies here too.
 */
export const BATCH_SCENE: Scene<ConfirmForm> = {
  ...FULL_SCENE,
  type: 'batch-confirm',
  kind: 'split',
  actions: ['load-confirm', 'unload-confirm'],
  // Loading counts until it is confirmed, unloading as soon as it is open. With loading
  // unconfirmed and unloading open there are four figures, loading first; with loading confirmed
  // and unloading open, two; with loading confirmed and unloading not open, none.
  figuresOf: ({ feeDetail }, { isLoadConfirmed, isUnloadOpen }) => [
    ...(isLoadConfirmed ? [] : sumsOf(feeDetail?.loadPay)),
    ...(isUnloadOpen ? sumsOf(feeDetail?.arrivePay) : []),
  ],
  // These two keys make the payload carry the freight of both steps. If loading is confirmed with
  // 300 stored, 300 is sent even when the form says 280. A stored 0 is kept as well, since only a
  // missing number falls back to the form.
  formOf: detail => ({
    ...buildInitialConfirmForm(detail),
    loadPayFrtfee: amountText(detail.recv?.loadPayFrtfee),
    arrivePayFrtfee: amountText(detail.recv?.arrivePayFrtfee),
  }),
  inputs: [...FULL_SCENE.inputs, 'loadPayFrtfee', 'arrivePayFrtfee'],
  calculate: calculateWith(calcBatchConfirm),
  // Unlike the deductions, a freight missing from the answer isn't replaced by 0 here: the field
  // becomes empty, and an empty field is sent as 0.
  takeOver: result => ({
    ...serverDeductions(result),
    loadPayFrtfee: amountText(result.feeDetail?.loadPay?.frtfee),
    arrivePayFrtfee: amountText(result.feeDetail?.arrivePay?.frtfee),
  }),
}

export const receivedText = (isReviewed: boolean) =>
  isReviewed ? '收货需司机审核，司机审核通过后，收货成功！' : '收货成功'
