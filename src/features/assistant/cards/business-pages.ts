// Where cards lead to.
import type { LinkKind, RecordLinks } from '@/api/assistant/card-types'
import { goodsListPage } from '@/features/goods/pages'
import { openLink } from '@/features/h5/open-link'
import { isAppPath } from '@/features/h5/open-path'
import { switchPlatform } from '@/features/h5/platform-site'
import { PlatformPageRights } from '@/features/h5/rights'
import { waybillListPage } from '@/features/waybills/pages'
import { navigateTo } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { isGranted } from '@/store/rights'
import { asText } from '@/utils/text'

const NO_SUCH_PAGE = '当前环境暂不支持打开业务页面'
/**
 * Serves both as the key of the right and as the pathName of the page, so the two must stay the
 * same number.
 */
const INVOICE_APPLICATION = 90

async function openInvoicing() {
  if (await isGranted(PlatformPageRights[INVOICE_APPLICATION]))
    await switchPlatform({ pathName: INVOICE_APPLICATION, waybillCode: 'page' })
}

/**
 * The keys must be in lower case, since openBusinessPage lowers the scene code before it looks
 * here.
 */
const SCENES = new Map<string, () => Promise<unknown>>([
  ['invoice_management', openInvoicing],
  ['shipping_management', () => goodsListPage.open({})],
  ['waybill_management', () => waybillListPage.open({})],
  ['receiving_management', () => navigateTo('/subs/receive/receive-list/index')],
])

/** The page that a card names, else the one that stands for its scene. */
export async function openBusinessPage({ sceneCode, page }: { sceneCode?: string; page?: string }) {
  // A page counts only if it is a path of the app; anything else falls back to the scene.
  if (isAppPath(asText(page))) return openRecordLink(asText(page))
  // An unknown or missing scene gets the toast. Unlike a failing link, a scene whose page fails to
  // open rejects to the caller.
  const open = SCENES.get(asText(sceneCode).toLowerCase())
  await (open ? open() : toast.show(NO_SUCH_PAGE))
}

/** The first of these kinds that the record has; '' for none. */
export const resolveRecordLink = (record: RecordLinks, ...kinds: LinkKind[]) =>
  kinds
    .map(kind => record[`app${kind}Url`])
    .find(link => typeof link === 'string' && link.trim())
    ?.trim() ?? ''

/**
 * Takes the '' that resolveRecordLink gives for no link and does nothing then. A link that can't
 * be opened ends in the toast, not in a rejection.
 */
export async function openRecordLink(link: string) {
  if (link) await openLink(link).catch(() => toast.show(NO_SUCH_PAGE))
}
