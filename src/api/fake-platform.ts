import { beforeEach, vi } from 'vitest'
import { request } from '@/kit/network'
import { connectClient } from '@/service'

/** For tests of operations, through the real request client. The test's file says `vi.mock('@/kit/network')`. */
export function fakePlatform() {
  const mocked = vi.mocked(request)
  let answers: Record<string, object> = {}

  beforeEach(() => {
    answers = {}
    vi.clearAllMocks()
    mocked.mockImplementation(({ url }) => {
      const path = Object.keys(answers).find(end => url.endsWith(end))
      const data = { succeed: true, model: null, ...(path && answers[path]) }
      return Object.assign(Promise.resolve({ status: 200, header: {}, data }), { abort() {} })
    })
    connectClient({
      environment: () => 'prod',
      token: () => 'T',
      account: () => 'A',
      personalToken: () => '',
      sessionRefused: () => true,
      showAlert: () => {},
      channel: () => '',
    })
  })

  return {
    request: mocked,
    /** What the platform answers from now on, by the end of the path. */
    answer: (next: typeof answers) => void (answers = next),
    sent: (path: string) =>
      mocked.mock.calls.map(([options]) => options).find(({ url }) => url.endsWith(path)),
  }
}
