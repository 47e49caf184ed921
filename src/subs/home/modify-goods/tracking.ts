/*
 * Tracks goods events under the page name for changed cargo information.
 */
import { TRACK_PAGE_NAMES, trackWithGoodsContext } from '@/features/goods/tracking'

export const trackModification = (event: string) =>
  trackWithGoodsContext(event, { page_name: TRACK_PAGE_NAMES.CHANGE_CARGO_INFORMATION })
