import { askInPopup } from '@/components/floating/ask-in-popup'
import type { Step } from '@/hooks/command/step'
import CertificationAuthNotice from './components/CertificationAuthNotice.vue'

/** Anything but yes ends the command. */
export const askCertificationConsent = (step: Step) => step.ask(askInPopup<true>(CertificationAuthNotice))
