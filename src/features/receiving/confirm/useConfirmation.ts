import { computed, shallowRef } from 'vue'
import { queryInboundDetail, type ConfirmAnswer } from '@/api/receiving/confirmation'
import type { CalcContext, CalcResult, ConfirmTip } from '@/api/receiving/confirmation-types'
import type { InboundDetail } from '@/api/receiving/inbound-types'
import { once } from '@/async/once'
import { getPermissionList } from '@/features/account/usePermission'
import { loadPriceTypeList } from '@/features/pricing/price-types'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { usePageQuery } from '@/hooks/usePageQuery'
import { hideLoading, showLoading } from '@/kit/feedback'
import { toast } from '@/kit/toast'
import type { ApiResponse } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { snakeCase } from '@/utils/snake-case'
import { asText } from '@/utils/text'
import { parseNumberOrZero } from '../amounts/figures'
import { RECEIVE_KINDS, type ReceiveListKind } from '../model/kinds'
import { modifying } from '../model/modified'
import { useReceiveFieldPermission } from '../model/useReceiveFieldPermission'
import { useAutoCalc, type Calculation } from './useAutoCalc'
import { buildConfirmDetail, buildConfirmView, type ReceiveConfirmType } from './view'

/** What sets one page of confirmation apart. The form's fields are named as the server names them. */
export interface Scene<Form> extends Omit<Calculation<Form>, 'calculate'> {
  type: ReceiveConfirmType
  kind: ReceiveListKind
  /** What the page says when it is opened without a waybill. */
  noIdText: string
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

/** Loads the page's waybill, has its sums worked out, and sends nothing on sums that don't fit what is typed. */
export function useConfirmation<Form extends object>(scene: Scene<Form>) {
  const waybillId = asText(usePageQuery<'waybillId'>().waybillId)
  const { getDiffPricePerm } = useReceiveFieldPermission(scene.kind)
  const message = useGlobalMessageStore()
  const leave = useLeave()
  const inbound = shallowRef<InboundDetail>({})

  /** Also for a trial, which leaves the page as it is. */
  async function calculate(form: Form, changed: (keyof Form)[]) {
    const extra = inbound.value.detailExtra
    const { model } = await scene.calculate(form, inbound.value, {
      loadCfmStatus: parseNumberOrZero(extra?.loadCfmStatus),
      recvStatus: parseNumberOrZero(extra?.recvStatus),
      receiptCfmStatus: parseNumberOrZero(extra?.receiptCfmStatus),
      diffPricePerm: getDiffPricePerm(),
      calcTriggerFields: changed.map(field => `upd_${snakeCase(String(field))}`),
    })
    if (!model?.[0]) throw new Error('费用计算失败，请重试')
    return model[0]
  }
  const { accept, ...sums } = useAutoCalc(scene.formOf({}), { ...scene, calculate })

  const loaded = useLoaded(async () => {
    if (!waybillId) throw new Error(scene.noIdText)
    const [{ model }] = await Promise.all([
      queryInboundDetail({ waybillId, funcId: RECEIVE_KINDS[scene.kind].funcId }),
      // Without these only a unit's name and the guarded figures are missing.
      Promise.allSettled([loadPriceTypeList(), getPermissionList()]),
    ])
    if (!model?.[0]) throw new Error('未找到该运单')
    inbound.value = model[0]
    const form = scene.formOf(model[0])
    const result = await calculate(form, [])
    accept(result, { ...form, ...scene.startFrom?.(result) })
  })

  const detail = computed(() => buildConfirmDetail(inbound.value))
  const view = computed(() => buildConfirmView(detail.value, sums.result.value, scene.type))

  async function finish(successText?: string) {
    await leave()
    // Longer than usual: it may have to say that the driver is asked.
    if (successText) toast.success(successText, { duration: 2500 })
  }

  const { run: submit, isRunning: submitting } = once(async (submission: Submission) => {
    if (sums.calcing.value) return toast.show('计算中，请稍候')
    if (submission.isValid?.() === false) return
    await sums.recalculate()
    if (!sums.fits.value) return toast.show(sums.failure.value || '计算中，请稍候')

    const isReviewed = submission.needsDriverReview()
    if (isReviewed && !(await message.isConfirmed('运费变更需司机审核，司机审核通过后生效，是否继续提交？')))
      return

    showLoading('提交中...', { mask: true })
    const answer = await modifying(submission.send())
      .catch((error: unknown) => console.error('[收货确认] 提交失败', error))
      .finally(hideLoading)
    if (answer?.body?.tips?.length)
      message.notify({ msg: joinTipMessages(answer.body.tips), confirmButtonText: '确定' })
    else if (answer) await finish(submission.successText(isReviewed))
  })

  const diffPricePerm = computed(getDiffPricePerm)
  const { kind } = scene
  return {
    ...sums,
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
