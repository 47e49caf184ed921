// What the details of a goods source and of the order that comes from it say alike.
import type { Tag } from '@/components/card/TagRow.vue'
import { EnquiryRange } from '@/configs/trade-codes'
import { isSameCode } from '@/utils/text'

export const rangeTag = (range: unknown): Tag => ({
  text: Boolean(range) && (isSameCode(range, EnquiryRange.PUBLIC) ? '公开' : '指定'),
})

type Quantities = Partial<Record<'pricingTotalQuantity' | 'remainQuantity', number | string>>

export const restText = ({ pricingTotalQuantity, remainQuantity }: Quantities, unit: string) =>
  `共${pricingTotalQuantity || 0}${unit}/剩余${remainQuantity || 0}${unit}`
