/*
 * Checks when cards replace the reply's text, and when a list's title is added as a summary
 * because the text doesn't already contain it.
 */
import { expect, test } from 'vitest'
import { layOutReply } from './reply-layout'

test.each([
  [['goods_source_list', 'action_hint'], '共 3 条', '', ''],
  [['invoice_waybill_draft', 'form'], '共 3 条', '', ''],
  [['order_list', 'form'], '共 3 条', '查到了', '共 3 条'],
  [['query_summary'], '查到', '查到了', ''],
  [['action_hint'], '共 3 条', '查到了', ''],
])('beside %j titled %s, the text is "%s" and the summary "%s"', (types, title, text, summary) => {
  const cards = types.map(cardType => ({ cardId: cardType, cardType, title }))
  expect(layOutReply({ text: '查到了', cards })).toMatchObject({ text, summary })
})
