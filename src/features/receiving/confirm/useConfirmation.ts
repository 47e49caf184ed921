import { computed, shallowRef } from 'vue'
import { queryInboundDetail, type ConfirmAnswer } from '@/api/receiving/confirmation'
import type {
  CalcContext,
  CalcResult,
  ConfirmTip,
  DiffPricePermission,
} from '@/api/receiving/confirmation-types'
import type { InboundDetail } from '@/api/receiving/inbound-types'
import { loadPriceTypeList } from '@/features/pricing/price-types'
import { loadNews } from '@/hooks/command/shared-form'
import { stopWith, type Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { isUnanswered, type ApiResponse } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { loadRights } from '@/store/rights'
import { numberOf } from '@/utils/figures'
import { changesBetween, isSame } from '@/utils/records'
import { snakeCase } from '@/utils/snake-case'
import { asText } from '@/utils/text'
import type { ReceiveAction, ReceiveListKind } from '../model/kinds'
import { modifying } from '../model/modified'
import { inAnyList, isFieldHidden, ReceiveRights } from '../rights'
import { failureText, useAutoCalc, type Calculation } from './useAutoCalc'
import { buildConfirmDetail, buildConfirmView, type ConfirmDetail, type ReceiveConfirmType } from './view'

/** What sets one page of confirmation apart. The form's fields are named as the server names them. */
export interface Scene<Form> extends Omit<Calculation<Form>, 'calculate'> {
  type: ReceiveConfirmType
  kind: ReceiveListKind
  /** By which the lists lead here. */
  actions: ReceiveAction[]
  /** What the page says when it is opened without a waybill. */
  noIdText: string
  /** What the user confirms or pays: a calculation without one of these sums has failed. */
  figuresOf: (result: CalcResult, detail: ConfirmDetail) => (number | undefined)[]
  /** The first calculation is asked with `formOf(detail)`; `startFrom` adds what only that one gives to the form. */
  formOf: (detail: InboundDetail) => Form
  startFrom?: (result: CalcResult) => Partial<Form>
  calculate: (form: Form, detail: InboundDetail, context: CalcContext) => Promise<ApiResponse<CalcResult[]>>
}

export interface Submission {
  /** Tells the user what is wrong. */
  isValid?: () => boolean
  needsDriverReview: () => boolean
  send: () => Promise<ConfirmAnswer>
  successText: (isReviewed: boolean) => string
}

const joinTipMessages = (tips: ConfirmTip[]) =>
  tips
    .map(tip => (typeof tip === 'string' ? tip : tip?.message || tip?.errMsg || tip?.msg))
    .filter(Boolean)
    .join('\n')

const diffPricePermissionIn = (kind: ReceiveListKind): DiffPricePermission => ({
  collectDiff: !isFieldHidden(kind, 'COLLECT_DIFF'),
  loadDiff: !isFieldHidden(kind, 'LOAD_DIFF'),
  unloadDiff: !isFieldHidden(kind, 'UNLOAD_DIFF'),
  receiptDiff: !isFieldHidden(kind, 'RECEIPT_DIFF'),
})

/** How far the waybill has been confirmed. */
const progressOf = ({ detailExtra: extra }: InboundDetail) => ({
  loadCfmStatus: numberOf(extra?.loadCfmStatus) ?? 0,
  recvStatus: numberOf(extra?.recvStatus) ?? 0,
  receiptCfmStatus: numberOf(extra?.receiptCfmStatus) ?? 0,
})

const UPDATED = '金额已更新，请核对后再确定'

/** Loads the page's waybill, has its sums worked out, and confirms only sums that the user has seen. */
export function useConfirmation<Form extends object>(scene: Scene<Form>, query: { waybillId?: string }) {
  const { kind } = scene
  const waybillId = asText(query.waybillId)
  const diffPricePerm = computed(() => diffPricePermissionIn(kind))
  const message = useGlobalMessageStore()
  const leave = useLeave()
  const inbound = shallowRef<InboundDetail>({})

  /** Changes nothing on the page, so it also serves for trials. */
  async function calculate(form: Form, changed: (keyof Form)[], stored = inbound.value) {
    const { model } = await scene.calculate(form, stored, {
      ...progressOf(stored),
      diffPricePerm: diffPricePerm.value,
      calcTriggerFields: changed.map(field => `upd_${snakeCase(String(field))}`),
    })
    const result = model?.[0]
    if (
      !result ||
      scene.figuresOf(result, buildConfirmDetail(stored)).some(sum => numberOf(sum) === undefined)
    )
      throw new Error('费用计算失败，请重试')
    return result
  }
  const { accept, ...sums } = useAutoCalc(scene.formOf({}), { ...scene, calculate })

  /** By the user. It outlasts what others correct meanwhile, but for the same field. */
  const entered: Partial<Form> = {}
  function change(values: Partial<Form>, ...touched: (keyof Form)[]) {
    Object.assign(entered, values)
    sums.change(values, ...touched)
  }

  async function fetchDetail() {
    const { model } = await queryInboundDetail({ waybillId, funcId: ReceiveRights[kind].list.id })
    if (!model?.[0]) throw new Error('未找到该运单')
    return model[0]
  }

  const loaded = useLoaded(async () => {
    if (!waybillId) throw new Error(scene.noIdText)
    // If price types or rights fail to load, only a unit's name and the restricted figures are missing.
    const [stored] = await Promise.all([
      fetchDetail(),
      Promise.allSettled([loadPriceTypeList(), loadRights()]),
    ])
    const form = scene.formOf(stored)
    const result = await calculate(form, [], stored)
    // Not before: without its sums, a correction by others is still news.
    inbound.value = stored
    accept(result, { ...form, ...scene.startFrom?.(result) })
    sums.change(entered, ...(Object.keys(entered) as (keyof Form)[]))
  })

  const detail = computed(() => buildConfirmDetail(inbound.value))
  const view = computed(() => buildConfirmView(detail.value, sums.result.value, scene.type))

  async function finish(successText?: string) {
    await leave()
    // Longer than usual: it may have to say that the driver is asked.
    if (successText) toast.success(successText, { duration: 2500 })
  }

  /** Others have changed what the sums were worked out from. */
  const isCorrected = (now: InboundDetail) => {
    const { isLoadConfirmed, isUnloadOpen } = buildConfirmDetail(now)
    // They have confirmed it all: the platform says so, where new sums would only be zero.
    if (scene.type === 'batch-confirm' && isLoadConfirmed && !isUnloadOpen) return false
    const basisOf = (detail: InboundDetail) => [
      scene.formOf(detail),
      detail.waybill?.unitRice,
      scene.type === 'batch-confirm' && progressOf(detail).loadCfmStatus,
    ]
    return !isSame(basisOf(now), basisOf(inbound.value))
  }

  /** The user has confirmed other sums, and looks at these first. */
  async function recalculateWith(step: Step, stored: InboundDetail): Promise<never> {
    step.demandUser()
    const theirs = changesBetween(scene.formOf(inbound.value), scene.formOf(stored))
    const isOver = (field: keyof Form) =>
      field in theirs ||
      scene.restsOn?.[field]?.some(basis => basis in theirs) ||
      // A calculation has replaced it since.
      entered[field] !== sums.form.value[field]
    for (const field in entered) if (isOver(field)) delete entered[field]
    if (!(await loaded.refresh())) stopWith(failureText(loaded.failure.value))
    return stopWith(UPDATED)
  }

  let isUnclear = false
  const { run: submit, isRunning: submitting } = useCommand({
    needs: inAnyList(...scene.actions),
    async run(step, submission: Submission) {
      if (sums.calcing.value) return toast.show('计算中，请稍候')
      if (submission.isValid?.() === false) return
      if (!sums.fits.value) {
        await step.wait(sums.recalculate())
        return toast.show(sums.failure.value || UPDATED)
      }
      const isReviewed = submission.needsDriverReview()
      if (isReviewed) await step.confirm({ msg: '运费变更需司机审核，司机审核通过后生效，是否继续提交？' })

      const news = submission.successText(isReviewed)
      const confirm = async () => {
        const stored = await loadNews(fetchDetail)
        // A try without an answer that was taken has left the user's own figures: the platform then refuses this one.
        const wasTaken = stored && isUnclear && !isSame(progressOf(stored), progressOf(inbound.value))
        if (stored && !wasTaken && isCorrected(stored)) await recalculateWith(step, stored)
        return modifying(submission.send()).catch((failure: unknown) => {
          isUnclear = isUnanswered(failure)
          throw failure
        })
      }
      const answer = await step.send(confirm, { busy: '提交中...' })
      const tips = answer.body?.tips
      if (tips?.length) message.notify({ msg: joinTipMessages(tips), confirmButtonText: '确定' })
      else await finish(news)
    },
  })

  return {
    ...sums,
    change,
    waybillId,
    kind,
    loaded,
    inbound,
    detail,
    view,
    diffPricePerm,
    calculate,
    submit,
    submitting,
    finish,
  }
}

export type Confirmation<Form extends object> = ReturnType<typeof useConfirmation<Form>>
