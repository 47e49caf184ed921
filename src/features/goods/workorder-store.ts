/*
 * Requests the number for a goods source's code and keeps it in the store. getWorkorderStatus
 * records the order number, asks for the code in the name of the current company, and returns the
 * number with the source type. The loading sign is hidden whether the request succeeds or throws.
 */
import { defineStore } from 'pinia'
import { ref } from 'vue'
import { printGoodsQrCode } from '@/api/goods/goods-code'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { hideLoading, showLoading } from '@/kit/feedback'
import { useUserStore } from '@/store/user'

interface CodeRequest {
  orderId?: string
  goodsId?: string
  goodsQrCode?: string
  qrType?: string
  sharingCodeType?: number
}

const DEFAULT_SHARING_CODE = 40

/** The number that stands for a goods source's code. */
export const useWorkorderStore = defineStore('workorder', () => {
  const bizOrderNo = ref('')
  const sourceType = ref(APP_CONSTANTS.sysType)
  const numIdentCode = ref('')
  const shortUrl = ref('')

  async function getWorkorderStatus({ orderId = '', goodsId, goodsQrCode, ...request }: CodeRequest) {
    showLoading()
    bizOrderNo.value = orderId
    try {
      // A goods code of blanks only counts as missing, so the goods id is sent; any other is sent
      // untrimmed.
      const { model } = await printGoodsQrCode({
        bizIdentifyCode: goodsQrCode?.trim() ? goodsQrCode : goodsId,
        bizOrderNo: orderId,
        inviteBizId: useUserStore().companyModel?.companyId,
        qrType: request.qrType || '10',
        sourceType: sourceType.value,
        sharingCodeType: request.sharingCodeType || DEFAULT_SHARING_CODE,
        inviteBizType: '10',
      })
      // An answer without a number empties the field, so no earlier goods source's number remains.
      numIdentCode.value = model?.[0] ?? ''
    } finally {
      hideLoading()
    }
    return { sourceType: sourceType.value, numIdentCode: numIdentCode.value }
  }

  return { bizOrderNo, sourceType, numIdentCode, shortUrl, getWorkorderStatus }
})
