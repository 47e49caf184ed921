import type { saveConversation } from '../../../src/api/platform/consultations'
import { ok } from '../../answer'
import { area } from '../../area'

const consultations = area()

/** Only the customer service's own desk reads these. */
consultations.on<typeof saveConversation>('S /conversation/save', 'anybody', () => ok(true))

export default consultations
