/*
 * Keeps the consent to the privacy policy in storage, and lets callers wait for it.
 */
import { storage } from '@/kit/storage'
import { isIos, remember } from './phone'
import { waitFor } from './wait-for'

const CONSENT_KEY = 'privacy_policy_agreed'

/** On iOS the system itself asks for consent. */
export function hasPrivacyConsent() {
  if (isIos()) {
    remember(CONSENT_KEY, true)
    return true
  }
  // Only true, 'true' and 1 count as consent; a missing value doesn't.
  const agreed = storage.get(CONSENT_KEY)
  return agreed === true || agreed === 'true' || agreed === 1
}

export const givePrivacyConsent = () => remember(CONSENT_KEY, true)
export const withdrawPrivacyConsent = () => storage.remove(CONSENT_KEY)

/**
 * Also resolves when the time is up, without saying which it was.
 */
export async function waitForPrivacyConsent(maxWaitMs = 60_000) {
  await waitFor(hasPrivacyConsent, maxWaitMs)
}
