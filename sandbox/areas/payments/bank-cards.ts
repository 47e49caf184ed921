/*
 * Keeps the bank cards of each company in memory, and lists or unbinds those of the user's own
 * company. `bindCard` adds to whichever list its caller hands in, so a new card shows up in the
 * next listing.
 */
import type { BankCard, queryBankCardList, unbindBankCard } from '../../../src/api/payments/bank-cards'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { ownRows, removeRow } from '../../people/own-rows'

const seedCards = (): BankCard[] => [
  {
    id: '7630001',
    bindCardId: 'BC7630001',
    bankCardName: '中国建设银行',
    bankCardCode: 'CCB',
    bankCardNo: '32250198643600002816',
    bankCardTag: '21',
    cardAccountType: '2',
  },
  {
    id: '7630002',
    bindCardId: 'BC7630002',
    bankCardName: '招商银行',
    bankCardCode: 'CMBCHINA',
    bankCardNo: '6214830000005739',
    bankCardTag: '22',
    cardType: '1',
  },
]

/** The card that the cashier's page binds, as if the user had typed it. */
export function bindCard(cards: BankCard[]) {
  // One above the highest id, and at least 7630101: the two seeded cards lie below the floor, so
  // the first bound card gets 7630101 and the next 7630102. The floor also serves an empty list.
  const id = String(Math.max(7_630_100, ...cards.map(card => Number(card.id))) + 1)
  cards.push({
    id,
    bindCardId: `BC${id}`,
    bankCardName: '中国农业银行',
    bankCardCode: 'ABC',
    bankCardNo: `622848040000${id}`,
    bankCardTag: '21',
    cardAccountType: '1',
  })
}

/** By company. */
const bankCards = area({
  seed: () => new Map([['61001', seedCards()]]),
})

bankCards.on<typeof queryBankCardList>('S /bankcard/card-list', ({ state, user }) => ok(ownRows(state, user)))

bankCards.on<typeof unbindBankCard>(
  'S /bankcard/unbind-card',
  'bankCards.unbind',
  ({ state, user, body }) => {
    // Number and tag must both match, so the same number bound under another tag is not taken for
    // it.
    const isMeant = (card: BankCard) =>
      card.bankCardNo === body.bankCardNo && card.bankCardTag === body.bankCardTag
    return removeRow(ownRows(state, user), isMeant) ? ok() : fail('银行卡不存在或已解绑')
  },
)

export default bankCards
