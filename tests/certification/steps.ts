// Goes through the steps of a certification as a shipper does.
import { expect } from 'vitest'
import type { App } from '../bad-day'
import { chooseInto } from '../pictures/photos'
import { typeInto } from '../typing'

export const COMPANY_KIND = '/subs/user/select-enterprise/index'
export const LICENCE = '/subs/user/create-enterprise/index'
export const LETTER = '/subs/user/delegation-form/index'
export const PERMIT = '/subs/user/road-form/index'
export const ACCOUNT = '/subs/user/enterprise-info-form/index'
export const ME = '/pages/profile/index'

export const field = ({ page }: App, label: string) => page.getByRole('textbox', { name: label, exact: true })

export const arriveAt = (app: App, path: string) => expect.poll(app.route).toBe(path)

/** Uploads a photo, and waits until it has been read into this field. */
export async function photograph(app: App, paper: string, fills?: string) {
  const box = app.page.getByRole('group', { name: `上传${paper}` })
  // A box that had a picture keeps its button until the upload begins.
  const begun = app.page.waitForRequest(/presign/i)
  await chooseInto(app.page, `上传${paper}`)
  await begun
  await box.getByRole('button', { name: /^替换/ }).waitFor()
  if (fills) await expect.poll(() => field(app, fills).inputValue()).not.toBe('')
}

export async function fillInLicence(app: App, shortName = '雨桐商贸') {
  await photograph(app, '营业执照', '企业名称')
  await typeInto(field(app, '企业简称'), shortName)
  await photograph(app, '身份证人像面', '法定代表人身份证号')
  await photograph(app, '身份证国徽面')
}

export async function provePhone(app: App, code = '123456') {
  const countdown = app.page.getByRole('button', { name: /^重新发送/, disabled: true })
  // Whoever comes back within a minute still has the last one.
  if (!(await countdown.count())) await app.tap('获取验证码')
  await countdown.waitFor()
  await typeInto(field(app, '短信验证码'), code)
}

/** From a new company's licence to its last step. Its legal person has this number. */
export async function goToPermit(app: App, phone: string) {
  await fillInLicence(app)
  await app.tap('下一步')
  await arriveAt(app, LETTER)
  await app.fill('请输入法人手机号', phone)
  await provePhone(app)
  await app.tap('下一步')
  await arriveAt(app, PERMIT)
}

/** A button on the page of an outside service. */
export const tapOutside = ({ page }: App, name: string) =>
  page.frameLocator('iframe:visible').getByRole('button', { name }).tap()

/** The bodies of the requests to this operation, from now on. */
export function sentTo({ page }: App, operation: string) {
  const bodies: Record<string, unknown>[] = []
  page.on('request', request => request.url().endsWith(operation) && bodies.push(request.postDataJSON()))
  return bodies
}
