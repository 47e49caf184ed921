import type { Account } from '../../people/people'
import type { World } from '../../server/world'
import { trade } from '../../trade/book'
import inbox from './messages'
import { tradeNewsSince } from './trade-news'

/** As the push service hands it to a phone. What the app needs lies in a JSON text. */
function pushMessageOf(
  { title, path, message }: ReturnType<typeof tradeNewsSince>[number],
  account: Account,
) {
  const { messageId, content } = message
  const { person, loginId } = account
  const payload = { messageId, plfUserId: person?.userBaseId, loginId, templateTitle: title, content, path }
  return { messageId, title, content, payload: JSON.stringify(payload) }
}

/** What this phone hasn't got yet, of all the accounts of the person whom it is bound to. */
export function takePushMessages(world: World, clientId: string) {
  const client = world.of(inbox).pushClients.get(clientId)
  if (!client) return []
  return world.people.accounts
    .filter(account => account.person?.userBaseId === client.userBaseId)
    .flatMap(account =>
      tradeNewsSince(world.of(trade), account, client.since)
        .filter(({ message }) => !client.told.has(message.messageId))
        .map(news => {
          client.told.add(news.message.messageId)
          return pushMessageOf(news, account)
        }),
    )
}
