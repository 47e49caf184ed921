// Why the user can't change a part of the form: what a tap on it tells them.
import { firstComplaint, type Rule } from '@/utils/rules'
import { orderOf, type TmsWaybillForm } from './form'
import { locksOf } from './locks'

type Lock = keyof ReturnType<typeof locksOf>

const by = (lock: Lock) => (form: TmsWaybillForm) => locksOf(form)[lock]

const REASONS = {
  addresses: [
    [by('byInvoice'), '司机成本票运单不可修改装卸货地址'],
    [orderOf, '承运订单不可修改装卸地址'],
    [by('sendForm'), '当前运单状态不可修改装卸地址'],
  ],
  times: [[by('sendForm'), '当前运单状态不可修改装运时间']],
  customer: [[by('baseInfo'), '当前运单状态不可修改客户信息']],
  handler: [[by('baseInfo'), '当前运单状态不可修改经办人']],
  line: [
    [orderOf, '承运订单不可更换线路'],
    [by('byInvoice'), '司机成本票运单不可修改装卸货地址'],
    [by('sendForm'), '当前运单状态不可修改线路信息'],
    [by('baseInfo'), '当前运单状态不可修改线路信息'],
  ],
  goods: [[by('goodsInfo'), '运单始发节点已装货，不允许新增、修改、删除货物。']],
  driver: [
    [by('byInvoice'), '司机成本票运单不可修改司机和车牌'],
    [by('capacityInfo'), '当前运单状态不可修改运力信息'],
  ],
  capacity: [[by('capacityInfo'), '当前运单状态不可修改运力信息']],
} satisfies Record<string, Rule<TmsWaybillForm>[]>

/** Undefined while that part can be changed. */
export const lockReasonOf = (form: TmsWaybillForm, part: keyof typeof REASONS) =>
  firstComplaint<TmsWaybillForm>(REASONS[part], form)
