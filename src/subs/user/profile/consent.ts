import { askAtRoot } from '@/components/floating/ask-at-root'
import type { Step } from '@/hooks/command/step'
import CertificationAuthDialog from './components/CertificationAuthDialog.vue'

/** Anything but yes ends the command. */
export const askCertificationConsent = (step: Step) => step.ask(askAtRoot<true>(CertificationAuthDialog))
