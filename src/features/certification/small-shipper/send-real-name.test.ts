/*
 * Checks that a real-name submission whose answer got lost is recognised from what the platform
 * has stored, here as accepted but not yet approved.
 */
import { expect, test } from 'vitest'
import type { RealNameSubmission } from '@/api/account/real-names'
import type { Step } from '@/hooks/command/step'
import { sendRealName } from './send-real-name'

test('a card that was handed in is found, though the platform writes its number with an X', async () => {
  const card = { realName: '赵云川', idNumber: '32058319900310001x', longTermEffective: true }
  // This step runs `find` alone and never sends, so the verdict can come from nowhere else.
  const lost = { send: (_request: unknown, { find }: { find: () => unknown }) => find() } as unknown as Step
  const load = async () => ({ ...card, idNumber: '32058319900310001X', realNameStatus: '20' })
  const verdict = await sendRealName(lost, card as RealNameSubmission, { load })
  expect(verdict).toEqual({ success: true, autoAudit: false })
})
