/*
 * Describes two forms to holdOnABadDay, the identity check and the change of a phone number: where
 * each starts, what prepares and sends it, which operation that calls and what a success says.
 */
import { holdOnABadDay, REFRESHED, type App } from '../bad-day'
import { chooseInto } from '../pictures/photos'
import { typeInto } from '../typing'

const typeCode = ({ page }: App) => typeInto(page.getByRole('textbox', { name: '验证码' }), '123456')

holdOnABadDay([
  {
    name: '实名认证',
    as: '13800000005',
    path: '/subs/login/identity/index',
    // Waits for the fields of each picture, so that the form is filled before it is sent.
    async prepare(app) {
      await chooseInto(app.page, '上传身份证人像面')
      await app.see('姓名')
      await chooseInto(app.page, '上传身份证国徽面')
      await app.see('有效期限')
    },
    send: app => app.tap('提交'),
    operation: 'submit-verify',
    model: { success: true, autoAudit: true },
    success: '审核已通过',
  },
  {
    name: '更换手机号',
    path: '/subs/settings/update-phone-number/get-code?type=new&mobile=13912345678',
    prepare: app => app.see('已发送至13912345678'),
    send: typeCode,
    operation: 'change-user-telephone',
    success: '修改成功',
    afterLoss: app => app.see(REFRESHED),
  },
])
