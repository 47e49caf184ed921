// The changes of a company's papers. A second try replaces the first, so a lost answer asks for one.
import { holdOnABadDay, type App, type CommandRow } from '../bad-day'
import { typeInto } from '../typing'
import { ACCOUNT, field, LICENCE, PERMIT } from './steps'

const change = (
  name: string,
  page: string,
  operation: string,
  [label, text]: [string, string],
): CommandRow => ({
  name,
  path: `${page}?type=update`,
  prepare: app => typeInto(field(app, label), text),
  send: app => app.tap('提交'),
  operation,
  success: '提交成功',
  isRepeatable: true,
  async afterLoss(app: App) {
    await app.see('未收到处理结果，请再次提交，不会重复生效')
    await app.tap('提交')
    await app.see('提交成功')
  },
})

holdOnABadDay([
  change('变更营业执照', LICENCE, 'update-business-certification', ['注册资本（万元）', '800']),
  change('变更道路运输经营许可证', PERMIT, 'update-transport-certification', ['许可证号', '320583000001']),
  change('变更开户信息', ACCOUNT, 'acct-open-modify', ['邮箱', 'pay@yunzhan.cn']),
])
