/*
 * Keeps the conversations and serves them for listing, reading, renaming, pinning and deleting.
 * One array holds the talks of all users, so every route must select by loginId, either in its own
 * filter or through ownTalk. The objects found are the stored ones: a change to them, or a message
 * added by the stream, needs no saving. A talk's time is that of its last message.
 */
import type { Session, SessionChange, StoredMessage } from '../../../src/api/assistant/sessions'
import { refuse } from '../../answer'
import { area } from '../../area'
import type { Account } from '../../people/people'
import type { World } from '../../server/world'
import { wrapped, type GatewayRoutes } from './envelope'

export interface Talk {
  id: string
  loginId: string
  /**
   * A talk without one is listed only when the request names no pageCode.
   */
  pageCode?: string
  title: string
  isPinned?: boolean
  /** The oldest first. */
  messages: (StoredMessage & { createTime: number })[]
}

const DAY = 86_400_000
/**
 * The seeded talks and the long talk belong to this login, so other users don't see them.
 */
const OWNER = '82001'

/**
 * Both messages get the same time, and their ids derive from `id`, which must therefore differ for
 * each exchange within a talk.
 */
function exchange(id: string, at: number, question: string, reply: string): Talk['messages'] {
  return [
    { msgId: `${id}_q`, msgRoleName: 'user', createTime: at, msgCont: [{ type: 'text', content: question }] },
    {
      msgId: `${id}_a`,
      msgRoleName: 'assistant',
      createTime: at,
      msgCont: [{ type: 'markdown', content: reply }],
    },
  ]
}

/**
 * The title doubles as the question. The time is reckoned when the seed runs, so the talk's age is
 * relative to that moment.
 */
const earlier = (id: string, daysAgo: number, title: string, reply: string): Talk => ({
  id,
  loginId: OWNER,
  title,
  messages: exchange(id, Date.now() - daysAgo * DAY, title, reply),
})

/** The conversations with the assistant, of all users. */
const talks = area({
  seed: () => [
    earlier(
      'sess_weighing',
      1,
      '卸货比装货少了怎么算运费？',
      '在**允许亏吨**以内不扣款；超出的部分按发货时约定的货物单价从运费里扣除。',
    ),
    earlier('sess_receipt', 4, '回单押金什么时候付给司机？', '在您**确认收到回单**之后支付。'),
  ],
})

/** /control/long-talk?messages=200: the administrator has talked that much today. */
talks.control('long-talk', ({ state, query }) => {
  // A turn is two messages: 200 gives 100 turns. An odd number is rounded down, so 5 gives 2 turns
  // and 4 messages.
  const messages = Array.from({ length: Number(query.messages) / 2 }, (_, turn) =>
    exchange(
      `long_${turn}`,
      Date.now(),
      `第 ${turn + 1} 车到哪了？`,
      `第 **${turn + 1}** 车正在运输途中：\n\n- 已过无锡东收费站\n- 预计两小时后到达\n\n到达后请及时确认收货。`,
    ),
  ).flat()
  state.push({ id: 'sess_long', loginId: OWNER, title: '车辆到哪了', messages })
})

export default talks

export const ownTalk = (world: World, user: Account, id: string) =>
  world.of(talks).find(talk => talk.id === id && talk.loginId === user.loginId) ?? refuse('会话不存在')

/**
 * A talk with no messages counts as 1970 and sorts last.
 */
const lastTimeOf = ({ messages }: Talk) => messages.at(-1)?.createTime ?? 0

const sessionOf = (talk: Talk): Session => ({
  sessId: talk.id,
  sessTitle: talk.title,
  topFlag: talk.isPinned ? 1 : 0,
  updatedAt: new Date(lastTimeOf(talk)).toISOString(),
  msgCnt: talk.messages.length,
})

export const sessionRoutes: GatewayRoutes = (app, world) => {
  app.get('/sessions', ({ req, json, var: { user } }) => {
    const { pageCode, size } = req.query()
    // The filter makes a new array, so sorting it leaves the stored order alone.
    const list = world
      .of(talks)
      .filter(talk => talk.loginId === user.loginId && (!pageCode || talk.pageCode === pageCode))
      .sort((one, other) => lastTimeOf(other) - lastTimeOf(one))
    // The total is taken before the cut: 30 talks with the usual size give 20 entries and a total
    // of 30.
    return json(wrapped({ list: list.slice(0, Number(size ?? 20)).map(sessionOf), total: list.length }))
  })

  app.get('/sessions/:id', ({ req, json, var: { user } }) => {
    const talk = ownTalk(world, user, req.param('id'))
    const { withMessages, messageSize = 20 } = req.query()
    // Takes the newest messages, still with the oldest of them first.
    const messages = withMessages ? talk.messages.slice(-Number(messageSize)) : undefined
    return json<object>(wrapped<Session>({ ...sessionOf(talk), messages }))
  })

  app.patch('/sessions/:id', async ({ req, json, var: { user } }) => {
    const talk = ownTalk(world, user, req.param('id'))
    // Without a title the old one is kept, so a request may change the pin alone.
    const { sessTitle = talk.title, topFlag } = await req.json<SessionChange>()
    // A blank title is refused before the pin is touched, so such a request changes nothing.
    talk.title = sessTitle.trim() || refuse('会话标题不能为空')
    if (topFlag !== undefined) talk.isPinned = topFlag === 1
    return json(wrapped(true))
  })

  app.delete('/sessions/:id', ({ req, json, var: { user } }) => {
    const all = world.of(talks)
    // ownTalk refuses before the splice if there is no such talk; an index of -1 would remove the
    // last talk in the array. The splice works on the shared array itself.
    all.splice(all.indexOf(ownTalk(world, user, req.param('id'))), 1)
    return json(wrapped(true))
  })
}
