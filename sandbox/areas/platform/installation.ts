import type { checkForceVersion, queryNewestAppVersion } from '../../../src/api/platform/app-versions'
import type { queryClientIp } from '../../../src/api/platform/client-ip'
import type { resolveGrayRoute } from '../../../src/api/platform/gray-routes'
import type { queryPlatformSwitch } from '../../../src/api/platform/platform-switch'
import { ok, okInData } from '../../answer'
import { area } from '../../area'

/** What the platform tells an installed app: its version, its address, and which services serve it. */
const installation = area()

// The installed version is always the newest.
installation.onOpen<typeof checkForceVersion>('P /app-manage/check-force-version', () =>
  ok({ checkResult: 0 }),
)

installation.onOpen<typeof queryNewestAppVersion>('P /app-manage/query-newest', ({ text }) =>
  ok({ appVersion: text('version') }),
)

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
