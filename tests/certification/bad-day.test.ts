/*
 * Puts the certification commands through the shared checks for a bad day: left at once, refused,
 * and unanswered. Each row fills in its form up to the last tap, and the shared code does the
 * rest. The changes are built by `change`; the new registrations have longer preparations and name
 * the refusal that a repeated submission meets.
 */
import { holdOnABadDay, type CommandRow } from '../bad-day'
import { typeInto } from '../typing'
import { ACCOUNT, field, goToPermit, LICENCE, PERMIT, photograph, provePhone } from './steps'

const PERSONAL_SHIPPER = '13800000004'
const NEWCOMER = '13800000005'
/**
 * The first submission was performed though its answer was lost, so the second tap meets this
 * refusal in place of the good news.
 */
const UNDER_REVIEW = '上次提交可能已生效：该企业的认证正在审核中，请勿重复提交'

/**
 * Changes a single field of an existing certificate. There is no `again`, so a second tap after a
 * lost answer must end in the success message.
 */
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
})

holdOnABadDay([
  change('变更营业执照', LICENCE, 'update-business-certification', ['注册资本（万元）', '800']),
  change('变更道路运输经营许可证', PERMIT, 'update-transport-certification', ['许可证号', '320583000001']),
  change('变更开户信息', ACCOUNT, 'acct-open-modify', ['邮箱', 'pay@yunzhan.cn']),
  {
    name: '创建管车版企业',
    as: PERSONAL_SHIPPER,
    path: `${LICENCE}?type=add&value=5&carryCooperatorType=60&fromCache=1`,
    async prepare(app) {
      await app.see('管理员账号')
      // The form can open with the name already filled in, and then no photo is needed.
      if (!(await field(app, '企业名称').inputValue())) await photograph(app, '营业执照', '企业名称')
      await typeInto(field(app, '企业简称'), '念安车队')
      await app.fill('请输入管理员账号', 'nianan01')
      for (const placeholder of ['请输入管理员密码', '请再次输入管理员密码'])
        await app.fill(placeholder, 'Truck2468')
    },
    send: app => app.tap('确定'),
    operation: 'central-enterprise-certification-entry',
    success: '提交成功',
    again: UNDER_REVIEW,
  },
  {
    name: '创建企业',
    as: NEWCOMER,
    path: `${LICENCE}?type=add&value=1`,
    // The row begins on the licence page, but its last tap belongs to the permit page, so the
    // preparation has to get there first.
    async prepare(app) {
      await goToPermit(app, NEWCOMER)
      await photograph(app, '道路运输经营许可证', '许可证号')
    },
    send: app => app.tap('提交'),
    operation: 'certification-new',
    success: '提交成功',
    again: UNDER_REVIEW,
  },
  {
    name: '创建中小货主-个人',
    as: NEWCOMER,
    path: `${LICENCE}?type=add&value=72&carryCooperatorType=90`,
    async prepare(app) {
      await photograph(app, '身份证人像面', '身份证号')
      await photograph(app, '身份证国徽面')
      await provePhone(app)
    },
    send: app => app.tap('确定'),
    operation: 'psn-cgoer/register',
    success: '创建中小货主-个人成功',
    again: '上次提交可能已生效：该身份证已注册个人货主',
  },
])
