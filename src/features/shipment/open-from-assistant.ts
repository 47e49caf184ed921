import { textOf, type H5Data } from '@/features/h5/bridge'
import { redirectTo } from '@/kit/pages'
import { oldPublishPage } from './pages'

/** The assistant has prepared goods to publish. */
export const openShipmentFromClawPush = ({ draftId }: H5Data) =>
  redirectTo(oldPublishPage.address({ type: 'clawPushTarde', goodsId: textOf(draftId) }))
