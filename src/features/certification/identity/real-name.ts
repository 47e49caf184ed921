import { getRealNameInfo } from '@/api/account/real-names'
import { sharedLoad } from '@/async/shared-load'
import { accountKey } from '@/store/account-key'
import { useUserStore } from '@/store/user'

/** The user's own identity card, as the platform has it; nothing when they haven't shown one. */
export const loadOwnRealName = sharedLoad(
  'own-real-name',
  async () => {
    const memberId = useUserStore().memberModel?.id
    return memberId ? (await getRealNameInfo({ memberId })).model : undefined
  },
  { owner: accountKey },
)
