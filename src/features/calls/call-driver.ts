import { useServiceStore } from '@/features/platform/service-store'
import { useCommand } from '@/hooks/command/useCommand'
import type { DriverCall } from './place-call'

/**
 * Calls a driver through a privacy number, with all that has to be asked on the way; a page hosts nothing for it. It
 * tells the user of every failure itself. Its code comes with the first call.
 */
export const callDriver = useCommand({
  failureText: '拨打失败',
  // Who takes back their consent to the recording gives the call up.
  isOpen: () => useServiceStore().safetyNumberRecordAuth,
  run: async (step, call: DriverCall) => (await import('./place-call')).placeCall(step, call),
}).run
