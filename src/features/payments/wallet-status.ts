import { computed, shallowRef } from 'vue'
import { checkAccountRelationStatus, toAccountRelationTags } from '@/api/payments/wallet'
import { accountKey } from '@/store/account-key'

const UNKNOWN = toAccountRelationTags(undefined)
const known = shallowRef({ account: '', tags: UNKNOWN })

/** How far the current account's wallet is open; empty texts until the platform has told. */
export const walletStatus = computed(() =>
  known.value.account === accountKey() ? known.value.tags : UNKNOWN,
)

/** When it fails, what is known stays. */
export async function fetchWalletStatus() {
  const account = accountKey()
  const answer = await checkAccountRelationStatus({ statusTag: '20' }).catch(() => undefined)
  if (answer && account === accountKey()) known.value = { account, tags: toAccountRelationTags(answer.model) }
}
