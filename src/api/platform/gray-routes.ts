import { post, type Operation } from '@/service'

export const resolveGrayRoute = post<{ grayKey: string }, { hitGray?: boolean } | null>(
  'shipper',
  '/gray-route/resolve',
  { urlPrefix: '/rdk-waybill' },
)

/** Whether the platform serves this company from the new service behind the key. */
export const isGrayHit = async (grayKey: string) =>
  Boolean((await resolveGrayRoute({ grayKey })).model?.hitGray)

/** One operation with a new and an old service. Which of them answers is asked anew at each call. */
export const byGrayRoute =
  <Body, Model>(
    grayKey: string,
    services: Record<'hit' | 'miss', Operation<Body, Model>>,
  ): Operation<Body, Model> =>
  async (...args) =>
    services[(await isGrayHit(grayKey)) ? 'hit' : 'miss'](...args)
