/*
 * Runs the editor's save as one command: the owner is checked, the phone confirmed, the region
 * completed and the place checked, in that order. A new place that was opened for a side then goes
 * back to the opener unstored. Any other is created, or updated when its row has a lineId, and the
 * page is left with a message.
 */
import { createCommonAddress, updateCommonAddress } from '@/api/places/addresses'
import { PlatformCode } from '@/configs/business-enums'
import { useSuspiciousPhoneValidator } from '@/features/platform/useSuspiciousPhoneValidator'
import { stopWith } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useUserStore } from '@/store/user'
import { firstComplaint } from '@/utils/rules'
import { asText, cutText } from '@/utils/text'
import { MAX_SHORT_NAME_LENGTH, type Address } from '../address/address'
import { addressChooser } from '../address/choosers'
import { spellAddress } from '../address/spellings'
import { completeRegion } from '../lookup/fill-region'
import { PlaceRights } from '../rights'
import type { Opening } from './opening'
import { NO_POINT_COMPLAINT, OWNER_RULES, PLACE_RULES } from './rules'
import type { PlaceForm } from './usePlaceForm'

/** Checks the place, and stores it or hands it to the opener. */
export function useSavePlace(opening: Opening, form: PlaceForm) {
  const { kind, row, side, hasOrg, lineAddressType } = opening
  const user = useUserStore()
  const leave = useLeave()
  const answer = addressChooser.useAnswer()
  const { refreshConfig, confirmPhone } = useSuspiciousPhoneValidator()
  onShow(refreshConfig)

  // The names pulled out of the spelt address stay out of the request. The unit's id goes back in
  // for the 'address' kind only, and an update takes its lineId from the row, not from the
  // address.
  function store(address: Address, orgId: string) {
    const {
      lineId: _id,
      sendLocInstName: _unit,
      sendAddrStreet: _code,
      sendAddrStreetName: _street,
      sendLocInstId,
      ...fields
    } = spellAddress('entry', address)
    const entry = {
      ...fields,
      ...(kind === 'address' && { sendLocInstId }),
      ...(hasOrg && { orgId }),
      companyId: asText(user.companyModel?.companyId),
      lineAddressType,
      platformCode: PlatformCode.ORCH,
      pageType: side ?? '',
    }
    return row?.lineId ? updateCommonAddress({ ...entry, lineId: row.lineId }) : createCommonAddress(entry)
  }

  return useCommand({
    needs: kind === 'receipt' ? PlaceRights.receiptAddresses[row ? 'edit' : 'add'] : undefined,
    async run(step) {
      // A copy, so that typing during the waits below doesn't change what is saved. `entered`
      // refers to this same object, so the later check sees what has been written into it since,
      // such as the short name.
      const address = { ...form.address }
      const orgId = form.org.id
      const entered = { ...opening, address, orgId }
      const ownerComplaint = firstComplaint(OWNER_RULES, entered)
      if (ownerComplaint) return toast.show(ownerComplaint)
      await step.ask(confirmPhone(address.phone))

      // A receipt address has no row for its short name.
      if (kind === 'receipt')
        address.shortName = cutText(address.shortName.trim() || address.detail, MAX_SHORT_NAME_LENGTH)
      // Both ways out run this before they use the address. stopWith throws, so a complaint here
      // keeps the place from being handed over or stored.
      async function complete() {
        if (await step.wait(form.finder.needsChoice())) {
          step.demandUser()
          stopWith(NO_POINT_COMPLAINT)
        }
        await step.wait(completeRegion(address))
        const complaint = firstComplaint(PLACE_RULES, entered)
        if (complaint) stopWith(complaint)
      }
      // With a row it is an edit, which is stored even when a side is given.
      if (side && !row) {
        await complete()
        return answer(address)
      }
      await step.send(async () => {
        await complete()
        return store(address, orgId)
      })
      await leave(row ? '地址更新成功' : '地址添加成功')
    },
  })
}
