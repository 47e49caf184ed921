import { post, type Operation } from '@/service'

export const resolveGrayRoute = post<{ grayKey: string }, { hitGray?: boolean } | null>(
  'shipper',
  '/gray-route/resolve',
  { urlPrefix: '/rdk-waybill' },
)

/** Whether the platform serves this company from the new service behind the key. */
export const isGrayHit = async (grayKey: string) =>
  Boolean((await resolveGrayRoute({ grayKey })).model?.hitGray)

/** One operation with a new and an old service. Each call first asks which of them answers; `choose` does only that. */
export function byGrayRoute<Body, Model>(
  grayKey: string,
  services: Record<'hit' | 'miss', Operation<Body, Model>>,
) {
  const choose = async () => services[(await isGrayHit(grayKey)) ? 'hit' : 'miss']
  const operation = async (...args: Parameters<Operation<Body, Model>>) => (await choose())(...args)
  return Object.assign(operation, { choose })
}
