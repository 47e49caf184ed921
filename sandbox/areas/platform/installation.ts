/*
 * Answers what an app asks about its surroundings with constants: no gray route is hit, the
 * platform switch is off, and the client address is fixed. The handlers read neither request nor
 * state, so every caller gets the same.
 */
import type { queryClientIp } from '../../../src/api/platform/client-ip'
import type { resolveGrayRoute } from '../../../src/api/platform/gray-routes'
import type { queryPlatformSwitch } from '../../../src/api/platform/platform-switch'
import { ok, okInData } from '../../answer'
import { area } from '../../area'

/** What the platform tells an installed app: its address, and which services serve it. */
const installation = area()

installation.onOpen<typeof resolveGrayRoute>('/gateway/rdk-waybill/gray-route/resolve', () =>
  ok({ hitGray: false }),
)

installation.onOpen<typeof queryPlatformSwitch>('/sys-switch/platform/company/config/apiSwitch', () =>
  okInData(false),
)

installation.onOpen<typeof queryClientIp>('/gateway/rdk-orch-trackpoint/track-point/client-ip', () =>
  ok({ clientIp: '203.0.113.7' }),
)

export default installation
