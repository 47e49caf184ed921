/*
 * Lists a company's rental orders page by page, found by its credit code. The first load also
 * settles the payment method by trying one after the other; later pages and a later `choose` work
 * with a single method.
 */
import { ref } from 'vue'
import { getEnterpriseData } from '@/api/account/company-settings'
import { listRentalOrders, RentBuyMethod, type RentalOrder } from '@/api/cargo/rental-orders'
import { usePagedList } from '@/hooks/usePagedList'
import { useUserStore } from '@/store/user'

const { FINANCE_SERVICE, FULL_PAY } = RentBuyMethod

/** The company's rental orders, by the way they are paid for. */
export function useRentalOrders() {
  /** Until the user chooses, it is the first that has orders. */
  const buyMethod = ref<RentBuyMethod>()
  const list = usePagedList<RentalOrder>({ load, rowKey: order => order.subOrderNo })
  let creditCode = ''

  async function load(currentPage: number, pageLength: number) {
    // Asked for until a code is found, then reused for further pages.
    creditCode ||= await findCreditCode()
    if (!creditCode) return { list: [] }

    // If the first method has no orders and the second has three, the second is set and its three
    // are returned. If both are empty none is set, and the next load tries both again.
    for (const method of buyMethod.value ? [buyMethod.value] : [FINANCE_SERVICE, FULL_PAY]) {
      const filterModel = { buyMtd: method, custCertNo: creditCode, custType: 2 } as const
      const { model, total } = await listRentalOrders({ currentPage, pageLength, filterModel })
      if (model?.length) {
        buyMethod.value ??= method
        return { list: model, total }
      }
    }
    return { list: [] }
  }

  function choose(method: RentBuyMethod) {
    if (method === buyMethod.value) return
    buyMethod.value = method
    // Follows the assignment, because `load` reads the method.
    void list.startOver()
  }

  return { list, buyMethod, choose }
}

/** Empty without a company. */
async function findCreditCode() {
  const { model } = await getEnterpriseData({ companyId: useUserStore().companyModel?.companyId })
  return model?.socialCreditCode ?? ''
}
