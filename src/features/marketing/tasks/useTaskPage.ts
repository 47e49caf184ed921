import { shallowRef } from 'vue'
import {
  getActivityPopup,
  getTaskDetail,
  joinActivity,
  queryActivityDetail,
  type TaskActivity,
  type TaskAmount,
} from '@/api/marketing/tasks'
import { latest } from '@/async/latest'
import { orNothing } from '@/async/or-nothing'
import { AccountType } from '@/configs/business-enums'
import type { PagePath } from '@/configs/pages'
import { loginPage } from '@/features/account/pages'
import { useCommand } from '@/hooks/command/useCommand'
import { onReturn } from '@/hooks/on-return'
import { pageLink } from '@/hooks/page-link'
import { useLoaded } from '@/hooks/useLoaded'
import { onShow, redirectTo, usePage } from '@/kit/pages'
import { tellFailure } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { reasonOf } from '@/utils/failure'
import { navigateBackOrHome } from '@/utils/routes/page-stack'
import { parseSceneQuery } from '@/utils/routes/scene'
import { isSameCode } from '@/utils/text'
import { globalTracker } from '@/utils/track'
import { rewardDetailPage } from '../campaigns/pages'
import { openTaskTarget, readTask, type Task } from './task'

/** What sets one page of tasks apart from the other. */
export interface TaskPageSettings {
  path: PagePath
  /** Those that it shows; the first names it to the platform. */
  activityTypes: number[]
  /** For an activity that brings none. */
  headerPicture: string
  list: { title: string; picture: string }
  /** At the bottom of the page. */
  footPicture?: string
  viewEvent: string
  /** A task waits for those before it. */
  isInOrder?: boolean
  titleOf: (task: Task, index: number) => string
  /** The words before its reward. */
  promiseOf: (task: Task) => string
  /** `TaskTriggerEvent`: where a tap leads. */
  kindOf: (task: Task) => number
  clickEventOf: (task: Task, index: number) => string | undefined
}

export function useTaskPage(settings: TaskPageSettings) {
  const page = usePage()
  const token = useTokenStore()
  const user = useUserStore()
  const message = useGlobalMessageStore()
  const link = pageLink<{ activityId?: string; scene?: string }>(settings.path)
  const { scene, ...query } = link.useQuery()
  const inScene = parseSceneQuery(scene)
  const [activityType] = settings.activityTypes
  let activityId = inScene.activityId || inScene.id || query.activityId || ''

  const participant = () => ({ activityId, userId: user.userModel?.userId ?? '', userType: 10 as const })

  /** Without its tasks the page has nothing to offer. It says so itself only if the dialog goes unanswered. */
  const leaveWith = (otherwise: string) => async (failure: unknown) => {
    if (page.shown)
      await message.alert(reasonOf(failure, otherwise)).then(
        () => navigateBackOrHome(),
        () => {},
      )
    throw failure
  }

  async function fetchUnauthDetail() {
    const { model: rows = [] } = await queryActivityDetail({ activityId }).catch(
      leaveWith('获取活动详情失败'),
    )
    const activity: TaskActivity =
      rows.find(row => isSameCode(row.activityId, activityId)) ??
      rows.find(row => settings.activityTypes.includes(Number(row.activityType))) ??
      rows[0] ??
      {}
    activityId ||= activity.activityId ?? ''
    // Asked without an id, the platform lists the tasks of every activity.
    return { activity, tasks: rows.filter(row => row.activityId === activity.activityId).map(readTask) }
  }

  async function fetchTaskDetail() {
    const accountType = user.accountType ?? AccountType.PERSON
    const { model = {} } = await getTaskDetail({ ...participant(), accountType }).catch(
      leaveWith('获取任务详情失败'),
    )
    void news.run()
    return { activity: model, tasks: (model.activityTaskList ?? model.stepDetails ?? []).map(readTask) }
  }

  /** Rewards that wait to be news, the first of which shows. */
  const rewards = shallowRef<TaskAmount[]>([])
  const news = latest(
    () => orNothing(getActivityPopup({ ...participant(), activityType }), '获取活动弹窗失败:'),
    answer => answer && (rewards.value = answer.model?.newPopup ?? []),
  )

  const loaded = useLoaded(async () => {
    if (token.isLogin && activityId) return fetchTaskDetail()
    const forVisitors = await fetchUnauthDetail()
    return token.isLogin && activityId ? fetchTaskDetail() : forVisitors
  })
  onReturn(loaded.refresh)
  onShow(() => globalTracker.track(settings.viewEvent))

  /** A visitor logs in first, and comes back to the same activity. */
  function isMember() {
    if (token.isLogin) return true
    void redirectTo(loginPage.address({ redirect: link.address(activityId ? { activityId } : { scene }) }))
    return false
  }

  async function openRewards() {
    if (isMember() && activityId) await rewardDetailPage.open({ from: 'recruit', activityId, activityType })
  }

  const start = useCommand({
    async run(step, index: number) {
      const tasks = loaded.data.value?.tasks ?? []
      const task = tasks[index]
      if (task.invalidTime && Date.now() > task.invalidTime) return message.notify('任务已过期')
      const event = settings.clickEventOf(task, index)
      if (event) globalTracker.track(event)
      await step.ask(isMember())

      const first = tasks.findIndex(({ isCompleted }) => !isCompleted)
      if (settings.isInOrder && first < index) {
        const msg = `请先进行${settings.titleOf(tasks[first], first)}`
        await step.confirm({ title: '提示', msg, confirmButtonText: '前往', cancelButtonText: '确定' })
        return openTaskTarget(settings.kindOf(tasks[first]))
      }
      // If joining fails, the user is told, and can still do the task.
      if (task.needsJoining) await step.send(() => joinActivity({ activityId }).catch(tellFailure))
      if (step.isOnPage()) await openTaskTarget(settings.kindOf(task))
    },
  })

  return { loaded, rewards, isMember, openRewards, start: start.run }
}
