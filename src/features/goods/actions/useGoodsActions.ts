import { computed } from 'vue'
import { GoodsOptType, optGoodsSource } from '@/api/goods/goods-operations'
import { until } from '@/async/until'
import type { SheetAction } from '@/components/floating/ActionSheet.vue'
import { question } from '@/components/floating/question'
import { detachDraft } from '@/features/shipment/draft/shipment-draft'
import { commandFor } from '@/hooks/command/action'
import { perform, type Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useWaitAloud } from '@/hooks/command/useWaitAloud'
import { onShow, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { isUnanswered } from '@/service'
import { usePermissionStore } from '@/store/permission'
import { loadRights } from '@/store/rights'
import { useUserStore } from '@/store/user'
import type { FreightChange, PricedGoods } from '../price/freight-change'
import { useGoodsSharing } from '../share/useGoodsSharing'
import { buildGoodsTrackProps, saveGoodsTrackContext, trackGoodsEvent } from '../tracking'
import { BOARD_ACTIONS } from './board'
import type { ActedGoods, GoodsScene, GoodsStep, GoodsViewer } from './step'
import { GOODS_ACTIONS, type GoodsActionType, type GoodsTable } from './table'

export interface GoodsActionOptions {
  /** The page, as events name it. */
  pageName: string
  /** A goods source has changed. The next action waits for the returned promise, for five seconds at most. */
  onChanged: () => unknown
  /** Called after a deletion, in place of `onChanged`. The success toast waits for it. */
  onDeleted?: () => unknown
  /** The page, as the events of sharing name it. */
  sharePageName: string
  /** In place of the sheet with the goods' poster. */
  share?: (goods: ActedGoods) => unknown
  scene?: GoodsScene
  isCard?: boolean
}

/** After these the goods can't be published any more. */
const ENDS: string[] = [GoodsOptType.CANCEL, GoodsOptType.DELETE]

/** Runs the actions of all goods sources on a page, one at a time. `GoodsActionHosts` draws what they ask. */
export function useGoodsActions(options: GoodsActionOptions) {
  const { pageName, onChanged, onDeleted, scene, isCard } = options
  const page = usePage()
  const waitAloud = useWaitAloud()
  const sharing = useGoodsSharing(options.sharePageName, { isBoard: Boolean(scene) })
  const { share = sharing.share } = options
  const sheets = {
    choice: question<SheetAction[], SheetAction>(),
    cancelReason: question<GoodsStep, string>(),
    price: question<PricedGoods, FreightChange>(),
  }

  onShow(() => void loadRights())
  const viewer = computed<GoodsViewer>(() => ({
    permissions: usePermissionStore().permissionList,
    companyType: useUserStore().companyModel?.companyType,
  }))

  const choose = async ({ ask }: Step, names: string[]) =>
    (await ask(sheets.choice.ask(names.map(name => ({ name }))))).name

  async function changedElsewhere(news: string) {
    await until(() => page.onTop || page.stage === 'closed')
    if (page.onTop) toast.success(news)
  }

  function stepFor(plainStep: Step, goods: ActedGoods) {
    const step: GoodsStep = {
      ...plainStep,
      wait: waitAloud(plainStep),
      goods,
      scene,
      isCard,
      track: (event, extra) => trackGoodsEvent(event, goods, pageName, extra),
      trackOnward(event) {
        step.track(event)
        saveGoodsTrackContext(buildGoodsTrackProps(goods, pageName))
      },
      choose: names => choose(step, names),
      askCancelReason: () => step.ask(sheets.cancelReason.ask(step)),
      askPrice: priced => step.ask(sheets.price.ask(priced)),
      async operate(operation, success = '操作成功') {
        // Before it is sent: the user may be back at a form that holds the goods when the answer comes, or none may come.
        const attach = ENDS.includes(operation.optType) ? detachDraft(goods.goodsId) : undefined
        const change = { goodsId: goods.goodsId, ...operation }
        await step.send(
          () =>
            optGoodsSource(change, { refusalText: '操作失败，请重试' }).catch((failure: unknown) => {
              if (!isUnanswered(failure)) attach?.()
              throw failure
            }),
          { busy: '处理中...' },
        )
        if (!onDeleted || operation.optType !== GoodsOptType.DELETE) return step.done(success)
        await onDeleted()
        toast.success(success)
      },
      changedElsewhere,
      share: () => share(goods),
      showCode: () => sharing.showCode(goods),
    }
    return step
  }

  const { run } = useCommand({
    catchUp: onChanged,
    run: (
      step,
      type: GoodsActionType,
      goods: ActedGoods,
      table: GoodsTable = scene ? BOARD_ACTIONS : GOODS_ACTIONS,
    ) => perform(commandFor(table[type], goods, viewer.value), stepFor(step, goods)),
  })

  return { run, choose, changedElsewhere, viewer, sheets, sharing }
}

export type GoodsActions = ReturnType<typeof useGoodsActions>
