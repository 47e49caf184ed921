import { useHomeChoice } from '@/features/home/version/choice'
import { openHomeWith } from '@/features/shipment/navigation/home-errand'

/**
 * Places, times and price are the classic home's. The assistant leads the users of the other homes here, too: for them
 * the form has that home's rows itself.
 */
export const hasClassicHome = () => useHomeChoice().home === 'classic'

/** The classic home goes on with the draft, and its "下一步" leads back here. */
export const backToHome = () => openHomeWith('professional', { type: 'draft' })
