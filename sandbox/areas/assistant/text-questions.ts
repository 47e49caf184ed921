/*
 * Pairs patterns with functions that write a text reply. The transport report is Markdown built
 * from the waybills that the asker can see, grouped by stage, while the other replies are set
 * wording. ADVICE decides which stages the report covers, the order of its groups and the tips at
 * its end.
 */
import type { Waybill } from '../../trade/records'
import { isAt, type Stage } from '../waybills/list'
import { waybillsSeenBy } from './cards/records'
import type { Asking, KnownQuestion, Reply } from './question'

const ADVICE: [stage: Stage, advice: string][] = [
  ['待确认', '司机迟迟没有确认的，打个电话问问。'],
  ['待装货', '和司机确认到场时间，提前备好货物和磅单。'],
  ['待卸货', '留意车辆位置，通知收货方安排卸货。'],
  ['待签收', '核对装卸磅单后尽快确认收货，司机才能结算运费。'],
]

const tableRow = (...cells: string[]) => `| ${cells.join(' | ')} |`

function rowOf(stage: string, { id, stops, goods, driver }: Waybill) {
  // Only the first and last stops are named, so a waybill needs at least one stop.
  const route = `${stops[0].cityName} → ${stops.at(-1)!.cityName}`
  // The weight covers all the goods, though the row names only the first: 12,500 and 7,500 make
  // 20.00 tonnes.
  const tonnes = goods.reduce((sum, { weight }) => sum + weight, 0) / 1000
  return tableRow(
    id,
    stage,
    route,
    goods[0].name,
    tonnes.toFixed(2),
    `${driver.name} ${driver.vehicle.plate}`,
  )
}

function transportReport(asking: Asking): Reply {
  const seen = waybillsSeenBy(asking)
  // Stages without waybills drop out before anything is written, so the counts and the advice
  // cover the same stages and the advice is numbered without gaps.
  const stages = ADVICE.map(([name, advice]) => ({
    name,
    advice,
    waybills: seen.filter(waybill => isAt(name, waybill)),
  })).filter(({ waybills }) => waybills.length)
  const rows = stages.flatMap(({ name, waybills }) => waybills.map(waybill => rowOf(name, waybill)))
  if (!rows.length) return { text: '您目前没有进行中的运单。' }
  // Newlines inside the strings add to those of the join and make the blank lines that set
  // headings, lists and the table apart in Markdown.
  return {
    text: [
      `## 运输简报\n\n您目前有 **${rows.length}** 张运单在进行中：\n`,
      ...stages.map(({ name, waybills }) => `- ${name} **${waybills.length}** 张`),
      '\n### 运单明细\n',
      tableRow('运单号', '状态', '线路', '货物', '重量（吨）', '司机'),
      tableRow('---', ':-:', '---', '---', '--:', '---'),
      ...rows,
      '\n### 建议\n',
      ...stages.map(({ name, advice }, index) => `${index + 1}. **${name}**：${advice}`),
      '\n> 重量为计划重量，结算以磅单为准。',
    ].join('\n'),
  }
}

/** Those that are answered in words. */
export const TEXT_QUESTIONS: KnownQuestion[] = [
  { example: '给我一份运输简报', fits: /简报|报告|日报/, tag: 'EXPLORE', answer: transportReport },
  {
    example: '一口价和议价有什么区别？',
    fits: /一口价|议价/,
    answer: () => ({
      text: [
        '区别在于**由谁定价**：\n',
        '- **一口价**：您定好运费，司机按这个价格接单，适合行情清楚的常跑线路。',
        '- **议价**：司机各自报价，由您挑选，适合新线路或行情波动大的时候。\n',
        '拿不准时，可以先看发货页上的参考价。',
      ].join('\n'),
    }),
  },
  {
    example: '我的数据会怎样使用？',
    fits: /隐私|我的数据/,
    answer: ({ outsideUrl }) => ({
      text: `我只查询您当前账号有权查看的业务数据。详细说明见[隐私政策](${outsideUrl}/h5/agreements/shipper-privacy.html)。`,
    }),
  },
]
