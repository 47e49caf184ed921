/*
 * Builds the cashier's special pages from the wallet, the deposits and the bank cards of the
 * payment's user. PAGES maps a code to a function that returns title, content and choices. The
 * cashier renders these, and when a button is pressed it builds the page again and calls the
 * choice's run with the form's fields. A run either changes the user's records in place or returns
 * a text that says why it won't, and that text keeps the payment from ending.
 */
import { Big } from 'big.js'
import { html } from 'hono/html'
import bankCards, { bindCard } from '../../areas/payments/bank-cards'
import deposits, { DEPOSIT_AMOUNT, depositOf, heldOf } from '../../areas/payments/deposit'
import { balanceOf, entry, type Entry } from '../../areas/payments/ledger'
import type { Payment } from '../../areas/payments/payments'
import wallet from '../../areas/payments/wallet'
import { ownRows } from '../../people/own-rows'
import type { Account } from '../../people/people'
import type { World } from '../../server/world'

type Html = ReturnType<typeof html>

/** A button that ends the visit. */
interface Choice {
  label: string
  /** The type of the message that the app gets. */
  tells: string
  /** Changes the books, or answers why not. */
  run?: (form: Record<string, string>) => string | void
}

export interface CashierPage {
  title: string
  content: Html
  choices?: Choice[]
}

const WALLET_OPEN = '51'

export const showAmount = (amount = 0) => html`<p class="amount">￥${amount.toFixed(2)}</p>`

/**
 * Only the plus has to be added, as a negative amount brings its own sign: 5 reads +5.00 and -5
 * reads -5.00.
 */
const showEntry = ({ subject, amount, time }: Entry) =>
  html`<p class="entry">
    <span>${subject}<small>${time}</small></span
    ><b>${amount > 0 ? '+' : ''}${amount.toFixed(2)}</b>
  </p>`

/**
 * Puts the latest entry on top. The reversal works on the new array that map returns, so the
 * ledger keeps its order.
 */
const bill = (title: string, entries: Entry[]): CashierPage => ({
  title,
  content: entries.length ? html`${entries.map(showEntry).reverse()}` : html`<p>暂无记录。</p>`,
})

function balancePage(entries: Entry[]): CashierPage {
  // The sign turns the same input into a deposit or a withdrawal: 30 is entered as 30 for 充值 and
  // as -30 for 提现.
  const move = (label: string, sign: 1 | -1): Choice => ({
    label,
    tells: 'navigateBack',
    run({ amount = '' }) {
      // Takes up to eight digits and two decimals: '12.5' passes, '12.345' and '-5' don't. '0.00'
      // fits the pattern, so zero needs the second test.
      if (!/^\d{1,8}(\.\d{1,2})?$/.test(amount) || !Number(amount)) return '请输入正确的金额'
      if (sign < 0 && Number(amount) > balanceOf(entries)) return '余额不足'
      entries.push(entry(label, sign * Number(amount)))
    },
  })
  return {
    title: '钱包余额',
    content: html`${showAmount(balanceOf(entries))}<label
        >金额（元）<input name="amount" inputmode="decimal"
      /></label>`,
    choices: [move('充值', 1), move('提现', -1)],
  }
}

/** The first visit opens the wallet, each later one binds a card. */
function bindingPage(world: World, user: Account): CashierPage {
  // A user without a company has no status to open and goes straight to binding a card. The void
  // matters: the assigned code is a string, and if run returned it, it would be taken for a
  // refusal.
  const status = user.company?.status
  const choice =
    status && status.latestOpenStatus !== WALLET_OPEN
      ? { label: '开通钱包', run: () => void (status.latestOpenStatus = WALLET_OPEN) }
      : { label: '绑定一张农业银行卡', run: () => bindCard(ownRows(world.of(bankCards), user)) }
  return { title: '收银台', content: html``, choices: [{ ...choice, tells: 'navigateBack' }] }
}

function depositPage(entries: Entry[]): CashierPage {
  // The void drops the new length that push returns, which would otherwise count as a refusal.
  const run = () => void entries.push(entry('缴纳保证金', DEPOSIT_AMOUNT))
  const choice = { label: `缴纳${DEPOSIT_AMOUNT}元`, tells: 'navigateBack', run }
  return { ...bill('保证金明细', entries), choices: [choice] }
}

/**
 * Computes in decimals, because plain numbers leave residues: 0.3 - 0.1 would give
 * 0.19999999999999998. With a balance of 2000 and 500 held, 1500 can go back and is entered as
 * -1500.
 */
function withdrawalPage(
  { entries, balance, isFrozen }: ReturnType<typeof depositOf>,
  held: number,
): CashierPage {
  /** What covers running goods stays. */
  const free = Big(balance).minus(held).toNumber()
  function run() {
    if (isFrozen) return '保证金冻结中，无法退还'
    if (free <= 0) return '没有可退还的保证金'
    entries.push(entry('退还保证金', -free))
  }
  return {
    title: '退还保证金',
    content: showAmount(free),
    choices: [{ label: '确认退还', tells: 'bailRecallBack', run }],
  }
}

/** The pages that have a purpose of their own, by their code. */
export const PAGES: Partial<Record<string, (world: World, user: Account, payment: Payment) => CashierPage>> =
  {
    200: (world, user) => balancePage(ownRows(world.of(wallet).trading, user)),
    300: (world, user) => depositPage(depositOf(world.of(deposits), user).entries),
    310: (_world, _user, { amount }) => ({
      title: '缴纳保证金',
      content: showAmount(amount),
      choices: [{ label: '确认支付', tells: 'bailPayBack' }],
    }),
    320: (world, user) => withdrawalPage(depositOf(world.of(deposits), user), heldOf({ of: world.of, user })),
    410: bindingPage,
    // Without choices the page has no button that could end the payment, so it stays open.
    430: () => ({ title: '收银台', content: html`<p>沙盒里的银行卡不能修改。</p>` }),
    // The input has no name, so the form doesn't send what is typed.
    510: () => ({
      title: '收银台',
      content: html`<label>新支付密码<input type="password" inputmode="numeric" maxlength="6" /></label>`,
      choices: [{ label: '确定', tells: 'setPasswordBack' }],
    }),
    600: (world, user) => bill('交易明细', ownRows(world.of(wallet).trading, user)),
  }
