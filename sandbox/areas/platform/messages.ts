import type { getPushMessage, markAsReadAPI, savePushClientBinding } from '../../../src/api/platform/messages'
import { ok, page } from '../../answer'
import { area } from '../../area'

const [read, unread] = [1, 2]

const inbox = area({
  seed: () => ({
    messages: [
      {
        userId: '520001',
        messageId: '30001',
        templateType: 5,
        templateCategory: '40',
        content: '企业资料已通过审核，可以开始发货。',
        broadcastFlag: '0',
        routeCode: 'OW001',
        jumpPathParam: '',
        status: unread,
      },
      {
        userId: '520001',
        messageId: '30002',
        templateType: 5,
        templateCategory: '50',
        content: '您有一张找车服务优惠券，请在有效期内使用。',
        broadcastFlag: '0',
        routeCode: 'OW009',
        jumpPathParam: '',
        status: unread,
      },
    ],
    /** Push client of a phone → platform user who gets its messages. */
    pushClients: new Map<string, string>(),
  }),
})

inbox.on<typeof getPushMessage>('S /msg/search-inner-msg', ({ state, user, body }) => {
  const { templateType, templateCategory, status } = body.filterModel
  const found = state.messages.filter(
    message =>
      message.userId === user.person?.userId &&
      (!templateType || message.templateType === templateType) &&
      (!status || message.status === status) &&
      (!templateCategory || templateCategory.split(',').includes(message.templateCategory)),
  )
  return page(
    found.map(({ userId: _userId, templateType: _type, status: _status, ...message }) => message),
    body,
  )
})

inbox.on<typeof markAsReadAPI>('S /msg/update-inner-read-msg', 'anybody', ({ state, user, body }) => {
  for (const message of state.messages) {
    if (message.userId === user.person?.userId && body.messageIds.includes(message.messageId))
      message.status = read
  }
  return ok(true)
})

inbox.on<typeof savePushClientBinding>('S /msg/save-or-update', 'anybody', ({ state, text }) => {
  state.pushClients.set(text('clientId'), text('plfUserId'))
  return ok(true)
})

export default inbox
