/*
 * Builds the rows of basic facts about a waybill under confirmation. `isHidden` can leave out the
 * payee and the unit price; the other rows stay, with '--' for what is missing.
 */
import { shownRows } from '@/components/card/info'
import { yuan } from '@/utils/figures'
import type { ReceiveFieldKey } from '../../model/kinds'
import type { ConfirmDetail } from '../view'

/**
 * A code that isn't listed shows as '--'.
 */
const SETTLEMENT_WEIGHT_TYPE_LABELS: Record<string, string> = {
  A00101: '货源重量',
  A00102: '派车重量',
  A00103: '装货重量',
  A00104: '卸货重量',
  A00108: '装卸重量取大',
  A00109: '装卸重量取小',
  A00110: '下单重量',
}

export function buildBaseInfoView(detail: ConfirmDetail, isHidden: (field: ReceiveFieldKey) => boolean) {
  // An amount of 0 counts as missing and gives '--' without a unit. An amount whose unit is
  // missing still shows, followed by '/--'.
  const price = (amount?: number, unit = '--') => (Number(amount) ? `${yuan(amount)}/${unit}` : '--')
  return shownRows([
    !isHidden('FREIGHT_PAYEE') && { label: '运费收款人', value: detail.payeeInfo || '--' },
    { label: '货物名称', value: detail.goodsName || '--' },
    !isHidden('UNIT_PRICE') && {
      label: '运费单价(不含差价)',
      value: price(detail.unitRice, detail.settleUnit),
    },
    { label: '货损单价', value: price(detail.goodsLostValue, '吨') },
    {
      label: '结算重量指定',
      value: SETTLEMENT_WEIGHT_TYPE_LABELS[detail.settlementWeightType ?? ''] ?? '--',
    },
  ])
}
