import { computed } from 'vue'
import { GoodsOptType, optGoodsSource } from '@/api/goods/goods-operations'
import { once } from '@/async/once'
import { until } from '@/async/until'
import type { SheetAction } from '@/components/floating/ActionSheet.vue'
import { question } from '@/components/floating/question'
import { getPermissionList, requirePermission } from '@/features/account/usePermission'
import { hideLoading, showLoading } from '@/kit/feedback'
import { onShow, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { usePermissionStore } from '@/store/permission'
import { useUserStore } from '@/store/user'
import type { FreightChange, PricedGoods } from '../price/freight-change'
import { useGoodsSharing } from '../share/useGoodsSharing'
import { buildGoodsTrackProps, saveGoodsTrackContext, trackGoodsEvent } from '../tracking'
import type { GoodsActionType, GoodsScene, Viewer } from './offered'
import type { ActedGoods, Step } from './step'
import { GOODS_ACTIONS } from './table'

export interface GoodsActionOptions {
  /** The page, as events name it. */
  pageName: string
  /** A goods source isn't what it was. */
  onChanged: () => unknown
  /** In place of `onChanged`. The good news waits for it. */
  onDeleted?: () => unknown
  /** The page, as the events of sharing name it. */
  sharePageName: string
  /** In place of the sheet with the goods' poster. */
  share?: (goods: ActedGoods) => unknown
  scene?: GoodsScene
  /** In place of the actions' own functions. */
  funcIds?: Partial<Record<GoodsActionType, string>>
}

/** Runs the actions of all goods sources on a page, one at a time. `GoodsActionHosts` draws what they ask. */
export function useGoodsActions(options: GoodsActionOptions) {
  const { pageName, onChanged, onDeleted, scene, funcIds } = options
  const page = usePage()
  const sharing = useGoodsSharing(options.sharePageName)
  const { share = sharing.share } = options
  const sheets = {
    choice: question<SheetAction[], SheetAction>(),
    cancelReason: question<Step, string>(),
    price: question<PricedGoods, FreightChange>(),
  }

  onShow(() => void getPermissionList().catch(() => {}))
  const viewer = computed<Viewer>(() => ({
    permissions: usePermissionStore().permissionList,
    companyType: useUserStore().companyModel?.companyType,
  }))

  const choose: Step['choose'] = names => sheets.choice.ask(names.map(name => ({ name })))

  async function changedElsewhere(news: string) {
    await until(() => page.onTop || page.stage === 'closed')
    if (page.onTop) toast.success(news)
  }

  function stepFor(goods: ActedGoods): Step {
    const step: Step = {
      goods,
      scene,
      track: (event, extra) => trackGoodsEvent(event, goods, pageName, extra),
      trackOnward(event) {
        step.track(event)
        saveGoodsTrackContext(buildGoodsTrackProps(goods, pageName))
      },
      choose,
      askCancelReason: () => sheets.cancelReason.ask(step),
      askPrice: sheets.price.ask,
      async operate(operation, success = '操作成功') {
        showLoading(undefined, { mask: true })
        const answer = await optGoodsSource({ goodsId: goods.goodsId, ...operation })
          // The request client has told of the failure.
          .catch(() => undefined)
          .finally(hideLoading)
        // Perhaps only the answer was lost.
        if (!answer) return void onChanged()
        if (!answer.succeed) return toast.error(answer.message || '操作失败，请重试')
        if (onDeleted && operation.optType === GoodsOptType.DELETE) await onDeleted()
        else onChanged()
        toast.success(success)
      },
      changedElsewhere,
      share: () => share(goods),
      showCode: () => sharing.showCode(goods),
    }
    return step
  }

  const { run } = once(async (type: GoodsActionType, goods: ActedGoods) => {
    const action = GOODS_ACTIONS[type]
    const funcId =
      funcIds?.[type] ?? (typeof action.funcId === 'function' ? action.funcId(goods) : action.funcId)
    const isAllowed = !funcId || (await requirePermission(funcId).catch(() => false))
    if (isAllowed && page.onTop) await action.run(stepFor(goods))
  })

  return { run, choose, changedElsewhere, viewer, sheets, sharing }
}

export type GoodsActions = ReturnType<typeof useGoodsActions>
