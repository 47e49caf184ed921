import type { AdData, AdMaterial } from '@/api/marketing/ad-engine/index'
import { isWebAddress } from '@/utils/routes/web-address'
import { asText } from '@/utils/text'
import type { AdFeedback } from '../ad-resources'

const SLOT_TYPES = ['', 'splash', 'banner', 'feed', 'interstitial', 'carousel', 'video']
const MAX_IMAGE_WIDTH = 2048

const NE_FEEDBACK_TYPE_SHEET = '11'
const NE_FEEDBACK_TYPE_PANEL = '12'
const QUESTIONS: Record<string, string | undefined> = {
  [NE_FEEDBACK_TYPE_SHEET]: '为什么关闭这条广告？',
  [NE_FEEDBACK_TYPE_PANEL]: '为什么不想看这条广告？',
}
const DEFAULT_NE_FEEDBACK_OPTIONS = [
  { code: 'irrelevant', name: '与我无关' },
  { code: 'repeated', name: '重复收到多次' },
  { code: 'not_interested', name: '不感兴趣' },
  { code: 'poor_content', name: '内容太差' },
  { code: 'other', name: '其他' },
]

export const materialTypeOf = ({ materialType, fileType, type, duration }: AdMaterial) =>
  asText(materialType || fileType || type).toLowerCase() || (duration ? 'video' : 'image')

export const jumpUrlOf = ({ jumpUrl, deeplinkUrl, landingPageUrl }: AdMaterial) =>
  jumpUrl || deeplinkUrl || landingPageUrl

/** All of a carousel; of any other ad its video, else its picture. None of an ad that can't be drawn. */
export function materialsToShow({ adSlotType = '', materials = [], carouselEnabled, image }: AdData) {
  if (!SLOT_TYPES.includes(adSlotType)) return []
  const drawable = materials.filter(({ url }) => url)
  if (!drawable.length) return image ? [{ ...materials[0], materialType: 'image', url: image }] : []
  if (carouselEnabled === '1') return drawable
  const firstOf = (type: string) => drawable.find(material => materialTypeOf(material) === type)
  return [firstOf('video') ?? firstOf('image') ?? drawable[0]]
}

/** Missing for an ad that doesn't ask. */
export function feedbackOf(ad: AdData, material: AdMaterial): AdFeedback | undefined {
  const type = asText(ad.neFeedbackType) || asText(material.neFeedbackType)
  const question = QUESTIONS[type]
  const reasons = ((ad.neFeedback?.length ? ad : material).neFeedback ?? [])
    .map(({ code, name }) => ({ code: asText(code), name: asText(name) }))
    .filter(({ code, name }) => code && name)
  if (!question) return undefined
  return {
    question,
    reasons: reasons.length ? reasons : DEFAULT_NE_FEEDBACK_OPTIONS,
    isSheet: type === NE_FEEDBACK_TYPE_SHEET,
  }
}

/** Asks the image store for no more pixels than show. An address with a query may be signed, and stays as it is. */
export function processImageUrl(url: string, width: number) {
  if (!isWebAddress(url) || /[?#]/.test(url)) return url
  const pixels = Math.min(Math.round(width), MAX_IMAGE_WIDTH)
  return `${url}?x-oss-process=image/resize,w_${pixels},m_lfit/quality,q_80/interlace,1/format,jpg`
}
