import { goodsNamesPage, type PublishScene } from '../pages'
import { inScene } from '../publish-scene'

/** The `from` that makes the list of names lead on to the goods of the draft. */
export const FROM_PUBLISH_FORM = 'shipment-publish-v2'
/** The `pageFrom` that makes the vehicle page propose vehicles for the goods' temperature. */
export const AFTER_GOODS = 'publishV2GoodsInfo'

export const openGoodsNames = (scene: PublishScene) =>
  goodsNamesPage.open(scene === 'classic' ? {} : { from: FROM_PUBLISH_FORM, ...inScene(scene) })
