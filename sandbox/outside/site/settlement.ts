// The settlement platform: another site, whose pages the app opens by their paths.
import { Big } from 'big.js'
import { html } from 'hono/html'
import goodsCodes from '../../areas/goods/codes'
import { balanceOf } from '../../areas/payments/ledger'
import wallet from '../../areas/payments/wallet'
import { ownRows } from '../../people/own-rows'
import { trade, waybillsOf } from '../../trade/book'
import type { Waybill } from '../../trade/records'
import { amountToPay } from '../../trade/settling/payments'
import { showAmount } from '../cashier/pages'
import { list, type SitePage, type Visit } from './page'

/**
 * Two decimals and no thousands separator: 1500 becomes '1500.00元'.
 */
const yuan = (amount: number | string | Big) => `${Big(amount).toFixed(2)}元`
/**
 * Adds up with `Big`, so that decimal fractions stay exact: 0.1 and 0.2 make 0.3. No waybills make
 * 0.
 */
const sumOf = (waybills: Waybill[]) => waybills.reduce((sum, one) => sum.plus(amountToPay(one)), Big(0))

/**
 * Shows the first and the last stop only; a waybill with a single stop has it at both ends, and
 * one without stops leaves both blank.
 */
const rowOf = (waybill: Waybill) => ({
  title: waybill.id,
  text: `${waybill.stops[0]?.shortName ?? ''} → ${waybill.stops.at(-1)?.shortName ?? ''}，${waybill.driver.name}`,
  value: yuan(amountToPay(waybill)),
})

/** Waybills that hold, with their sum. */
const bill = (holds: (waybill: Waybill) => boolean, empty: string) => (visit: Visit) => {
  // `bill` is given its condition when the table below is built and returns the function that
  // `own` calls with the visit, so the waybills are looked up anew for each request. If none
  // holds, the line with the sum is left out and `empty` stands alone.
  const found = waybillsOf(visit.of(trade), visit.user).filter(holds)
  return html`${found.length > 0 && html`<p>共 ${found.length} 单，合计 ${yuan(sumOf(found))}</p>`}
  ${list(found.map(rowOf), empty)}`
}

/**
 * The pages below combine these three tests. An invoiced, signed waybill is listed for settlement
 * until it is paid, then moves to the list of those ready for an invoice.
 */
const isInvoiced = ({ freight }: Waybill) => freight.terms.invoiceType === 20
/**
 * A waybill without a payment counts as unpaid.
 */
const isPaid = ({ payment }: Waybill) => payment?.status === 'paid'
const isSigned = ({ status }: Waybill) => status === 'signed'

/** What a driver has carried, and what of it is paid. */
function byDriver({ of, user }: Visit) {
  // Gives one row per driver's name, in the order in which the names first turn up. Two signed
  // waybills of 1500 and 800, with only the first paid, read as 2 waybills, 1500.00 paid and
  // 2300.00 in all.
  const signed = waybillsOf(of(trade), user).filter(isSigned)
  const rows = [...new Set(signed.map(({ driver }) => driver.name))].map(title => {
    const waybills = signed.filter(({ driver }) => driver.name === title)
    const paid = yuan(sumOf(waybills.filter(isPaid)))
    return { title, text: `${waybills.length} 单，已付 ${paid}`, value: yuan(sumOf(waybills)) }
  })
  return list(rows, '暂无可对账的运单。')
}

const codeList = ({ of, user }: Visit) =>
  list(
    ownRows(of(goodsCodes), user).map(({ identifyCodeName, identifyCode }) => ({
      title: identifyCodeName,
      value: identifyCode,
    })),
    '暂无货源码。',
  )

const walletEntries = ({ of, user }: Visit) => {
  // The balance is taken from the entries in their stored order. `reverse` then puts the last
  // entry on top, and touches only `rows`, the new array made by `map`.
  const entries = ownRows(of(wallet).freight, user)
  const rows = entries.map(({ subject, time, amount }) => ({
    title: subject,
    text: time,
    value: yuan(amount),
  }))
  return html`${showAmount(balanceOf(entries))}${list(rows.reverse(), '暂无记录。')}`
}

/** Each company is given an account of its own to pay into. */
const rechargeAccount = ({ user: { company, loginId } }: Visit) =>
  list(
    [
      { title: '户名', value: company?.companyName ?? '个人账户' },
      { title: '开户行', value: '沙盒银行无锡分行' },
      { title: '账号', value: `8810 ${(company?.companyId ?? loginId).padStart(8, '0')} 0001` },
    ],
    '',
  )

/**
 * Serves as the fallback for unknown paths and as the base of the settlement page, which replaces
 * the title and keeps the content. It has to be defined before `PAGES`, which spreads it while the
 * module loads.
 */
const HOME: SitePage = {
  title: '结算平台',
  content: html`<p>开专票的运单在这里结算。请在应用「我的 - 网货预审」提交预审并支付运费。</p>`,
}

/** By their paths. */
const PAGES: Record<string, SitePage> = {
  '/pages/settlement/settlement': {
    ...HOME,
    title: '运单结算',
    own: bill(one => isInvoiced(one) && isSigned(one) && !isPaid(one), '暂无待结算的运单。'),
  },
  '/minePages/mine/driverCheckPages/index': { title: '司机对账', own: byDriver },
  '/minePages/mine/payRecord/index': { title: '运单付款', own: bill(isPaid, '暂无付款记录。') },
  '/minePages/mine/invoiceApplication/index': {
    title: '申请开票',
    content: html`<p>运费付清后，可为这些运单开具运输服务专票。</p>`,
    own: bill(one => isInvoiced(one) && isPaid(one), '暂无可开票的运单。'),
  },
  '/goodsCodePages/goodsSourceCode/goodsSourceCode': {
    title: '货源码管理',
    content: html`<p>把货源码给熟悉的司机，他们凭码就能找到您的货源。</p>`,
    own: codeList,
  },
  '/mineOtherPages/walletPages/mineWallet': { title: '网货钱包', own: walletEntries },
  '/mineOtherPages/walletPages/rechargeAccount/rechargeAccount': {
    title: '充值账号',
    content: html`<p>向这个账号转账，到账后计入网货钱包的余额。</p>`,
    own: rechargeAccount,
  },
  '/mineOtherPages/walletPages/waybillLoan/waybillLoan': {
    title: '运单贷',
    content: html`<p>以已签收、待付运费的运单申请贷款，先付司机，后还银行。</p>`,
    own: bill(one => isSigned(one) && !isPaid(one), '暂无可申请的运单。'),
  },
}

/**
 * Cuts off the query before the lookup, so '/pages/settlement/settlement?id=1' still finds its
 * page. `more` comes after the spread and so applies to the fallback too; the copy leaves the
 * table itself unchanged.
 */
export const settlementPage = (path: string): SitePage => ({
  ...(PAGES[path.replace(/\?.*/, '')] ?? HOME),
  more: { 返回: { type: 'navigateBack', data: { status: 'close' } } },
})
