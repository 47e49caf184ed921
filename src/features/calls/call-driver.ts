import { useServiceStore } from '@/features/platform/service-store'
import { useCommand } from '@/hooks/command/useCommand'
import type { DriverCall } from './place-call'

/**
 * Calls a driver through a privacy number, and asks the user whatever is needed first. Works from any page,
 * and tells the user of every failure. Its code loads with the first call.
 */
export const callDriver = useCommand({
  failureText: '拨打失败',
  // The call stops when the user withdraws their consent to its recording.
  isOpen: () => useServiceStore().safetyNumberRecordAuth,
  run: async (step, call: DriverCall) => (await import('./place-call')).placeCall(step, call),
}).run
