import type {
  getPushMessage,
  getText2mp3,
  InnerMessage,
  markAsReadAPI,
  savePushClientBinding,
} from '../../../src/api/platform/messages'
import { fail, ok, page, refuse } from '../../answer'
import { area, type Call } from '../../area'
import type { Account } from '../../people/people'
import { trade } from '../../trade/book'
import { tradeNewsSince } from './trade-news'

const READ = 1
const UNREAD = 2
const STATION_MESSAGE = 5

/** By person. */
const LETTERS: Record<string, InnerMessage[] | undefined> = {
  '520001': [
    {
      messageId: '30001',
      templateCategory: '40',
      content: '企业资料已通过审核，可以开始发货。',
      broadcastFlag: '0',
      routeCode: 'OW001',
    },
    {
      messageId: '30002',
      templateCategory: '50',
      content: '您有一张找车服务优惠券，请在有效期内使用。',
      broadcastFlag: '0',
      routeCode: 'OW009',
    },
  ],
  '520011': [
    {
      messageId: '30003',
      templateCategory: '40',
      content: '企业资料已通过审核，可以开始发货。',
      broadcastFlag: '0',
      routeCode: 'OW001',
    },
  ],
}

interface PushClient {
  /** Whose messages go to the phone. */
  userBaseId: string
  since: Date
  /** Ids of the messages that it has got. */
  told: Set<string>
}

const inbox = area({
  seed: () => ({
    /** What the trade did before is no news. */
    since: new Date(),
    /** "person/message" */
    read: new Set<string>(),
    /** By the id of the phone's push client. */
    pushClients: new Map<string, PushClient>(),
  }),
})

const markOf = ({ person }: Account, messageId: string) => `${person?.userId}/${messageId}`

/** What the trade has told a user since then, and their letters. */
export const messagesTo = ({ of, user }: Pick<Call<unknown>, 'of' | 'user'>, since: Date) => [
  ...tradeNewsSince(of(trade), user, since)
    .reverse()
    .map(({ message }) => message),
  ...(LETTERS[user.person?.userId ?? ''] ?? []),
]

inbox.on<typeof getPushMessage>('S /msg/search-inner-msg', call => {
  const { state, user, body } = call
  const { templateType, templateCategory, status } = body.filterModel
  const all = messagesTo(call, state.since)
  const found = all.filter(
    message =>
      (!templateType || templateType === STATION_MESSAGE) &&
      (!status || status === (state.read.has(markOf(user, message.messageId)) ? READ : UNREAD)) &&
      (!templateCategory || templateCategory.split(',').includes(message.templateCategory ?? '')),
  )
  return page(found, body)
})

inbox.on<typeof markAsReadAPI>('S /msg/update-inner-read-msg', 'anybody', ({ state, user, body }) => {
  for (const id of body.messageIds) state.read.add(markOf(user, id))
  return ok(true)
})

inbox.on<typeof getText2mp3>('S /msg/text-to-speech', ({ text, outsideUrl }) =>
  text('inputText') ? ok([{ fileUrl: `${outsideUrl}/speech/chime.wav` }]) : fail('播报内容不能为空'),
)

/** Only a later binding ends one: a phone whose user has logged out goes on getting their messages. */
inbox.on<typeof savePushClientBinding>('S /msg/save-or-update', 'anybody', ({ state, user, text }) => {
  const clientId = text('clientId')
  const userBaseId = text('plfUserId')
  if (!clientId) refuse('推送标识不能为空')
  if (userBaseId !== user.person?.userBaseId) refuse('只能绑定当前登录用户')
  if (state.pushClients.get(clientId)?.userBaseId !== userBaseId)
    state.pushClients.set(clientId, { userBaseId, since: new Date(), told: new Set() })
  return ok(true)
})

export default inbox
