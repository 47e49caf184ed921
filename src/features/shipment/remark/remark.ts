/*
 * Opens the remark page for a form and waits for the edited text, and joins ready-made phrases to
 * a remark.
 */
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { chooser } from '@/hooks/chooser'
import { remarkPage, type PublishScene } from '../pages'
import { inScene } from '../publish-scene'

export const remarkChooser = chooser<{ remark: string }>('ON_REMARK_SELECTED')

/** Has the form's remark edited on its page. */
export function askRemark({ goodsSourceRemark, publishMainBodyType }: PublishFormData, scene: PublishScene) {
  // As JSON the remark keeps its line breaks and quotes in the query.
  const query = { remarkData: JSON.stringify(goodsSourceRemark), publishMainBodyType }
  return remarkChooser.ask(remarkPage.address({ ...query, ...inScene(scene) }))
}

/** The dictionaries of ready-made phrases. */
export const REMARK_TAGS = {
  usage: 'goods_source_remark',
  period: 'simple_goods_source_settlement_period_remark',
}

/**
 * '现结' and '带票' give '现结，带票'; an empty remark, or one that ends in a comma of either width, gets
 * no further comma.
 */
export const withPhrase = (remark: string, phrase: string) =>
  !remark || /[，,]$/.test(remark) ? remark + phrase : `${remark}，${phrase}`
