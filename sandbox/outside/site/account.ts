/*
 * Serves the form for a new password and the pages for deleting an account. The form finds a
 * person by phone number, while the deletion pages find one by the ticket in the query, among the
 * tickets that account switching keeps. Both change the person's record in place.
 */
import { html } from 'hono/html'
import switching from '../../areas/account/switching'
import { fixedCodes } from '../../people/accounts'
import { personByPhone } from '../../people/people'
import type { OutsideRoutes } from '../../server/world'
import { h5Page, notFoundPage, tellApp } from '../h5-page'

/** The single-sign-on site: a forgotten password, and what became of the wish to delete an account. */
const routes: OutsideRoutes = (app, world) => {
  app.get('/h5/sso/forgot-password', context => context.html(passwordPage()))

  app.post('/h5/sso/forgot-password', async context => {
    const { phone = '', code, password = '' } = await context.req.parseBody<Record<string, string>>()
    const person = personByPhone(world.people, phone)
    // Phone first, then code: the first check that fails redraws the form with its hint, and the
    // password is set only after both pass. The redrawn form is empty, as only the hint is handed
    // over.
    if (!person) return context.html(passwordPage('该手机号未注册'))
    if (code !== fixedCodes.sms) return context.html(passwordPage('验证码错误'))
    person.password = password
    return context.html(
      h5Page(
        '重置密码',
        html`<h1>密码已修改</h1>
          <p>请返回应用，用新密码登录。</p>`,
      ),
    )
  })

  app.on(['GET', 'POST'], '/h5/sso/account-deletion-apply', context => {
    const person = world.of(switching).tickets.get(context.req.query('ticket') ?? '')
    if (!person) return context.html(notFoundPage, 404)
    // Opening the page changes nothing; only the POST marks the account. The confirm button is
    // given the full request URL, because the ticket in its query is needed to find the person
    // again.
    if (context.req.method === 'POST') person.deletion = 'applied'
    return context.html(
      h5Page(
        '注销账号',
        html`<h1>申请注销</h1>
          <p>注销后，手机号 ${person.phone} 将不能再登录，账号内的数据不可恢复。</p>
          ${tellApp('确认注销', { type: 'accountCancelApplied' }, { server: context.req.url })}
          ${tellApp('暂不注销', { type: 'accountCancelClosed' })}`,
      ),
    )
  })

  app.get('/h5/sso/account-deletion-result', context => {
    // An unknown ticket gets no 404 here, but a text and the same button back to the login.
    const person = world.of(switching).tickets.get(context.req.query('ticket') ?? '')
    // Keeps the first three and last four digits: 13800001234 becomes 138****1234.
    const text = person
      ? `账号 ${person.phone.slice(0, 3)}****${person.phone.slice(-4)} 的注销申请正在处理，处理期间不能登录。`
      : '页面已过期，请重新登录后再试。'
    const close = tellApp('返回登录', { type: 'accountCancelClosed' })
    return context.html(
      h5Page(
        '注销账号',
        html`<h1>账号注销</h1>
          <p>${text}</p>
          ${close}`,
      ),
    )
  })
}

/**
 * Defined below `routes`, which works because the handlers run only after the whole module has
 * loaded. The form names no action, so it posts back to the address it was opened at.
 */
const passwordPage = (hint = '') =>
  h5Page(
    '重置密码',
    html`<h1>重置密码</h1>
      <form method="post">
        <label>手机号<input name="phone" inputmode="numeric" maxlength="11" required /></label>
        <label
          >短信验证码<input
            name="code"
            inputmode="numeric"
            maxlength="6"
            placeholder="沙盒固定为 ${fixedCodes.sms}"
            required
        /></label>
        <label>新密码<input name="password" type="password" minlength="6" maxlength="50" required /></label>
        <p class="hint" role="alert">${hint}</p>
        <button>确定</button>
      </form>`,
  )

export default routes
