import { ok, page } from '../../answer'
import { area } from '../../area'

const [read, unread] = [1, 2]

export default area({
  seed: () => ({
    messages: [
      {
        phone: '13800000001',
        messageId: '30001',
        templateType: 5,
        templateCategory: '40',
        templateTitle: '资质提醒',
        content: '企业资料已通过审核，可以开始发货。',
        broadcastFlag: '0',
        routeCode: 'OW001',
        jumpPathParam: '',
        status: unread,
      },
      {
        phone: '13800000001',
        messageId: '30002',
        templateType: 5,
        templateCategory: '50',
        templateTitle: '优惠券到账',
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
  signedIn: {
    'S /msg/search-inner-msg': call => {
      const { templateType, templateCategory, status } = (call.body.filterModel ?? {}) as Record<
        string,
        unknown
      >
      const categories = templateCategory ? String(templateCategory).split(',') : undefined
      return page(
        call.state.messages.filter(
          message =>
            message.phone === call.user.person?.phone &&
            (!templateType || message.templateType === Number(templateType)) &&
            (!status || message.status === Number(status)) &&
            (!categories || categories.includes(message.templateCategory)),
        ),
        call.body,
      )
    },

    'S /msg/update-inner-read-msg': ({ state, user, body }) => {
      const ids = [body.messageIds ?? []].flat().map(String)
      for (const message of state.messages) {
        if (message.phone === user.person?.phone && ids.includes(message.messageId)) message.status = read
      }
      return ok(true)
    },

    'S /msg/save-or-update': ({ state, text }) => {
      state.pushClients.set(text('clientId'), text('plfUserId'))
      return ok(true)
    },
  },
})
