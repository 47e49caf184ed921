// Which page edits an entry, shows it or sets its fence.
import type { AddressBookEntry } from '@/api/places/addresses'
import { navigateTo } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { openAddressPreview, openRoutePreview } from '../preview/open-preview'
import { addressOf, endsOf, EntryKind, isLine, isMultiStopLine, isReceiptAddress } from './entries'
import { fencedEntry } from './fence/fenced-entry'

const BOOK = '/subs/user/address-book'

export interface EditorOptions {
  /** The editors without units and without lines of many stops. */
  hasPlainEditors?: boolean
  /** The address editor offers only the units that exist. */
  hideAddUnit?: boolean
  /** Only lines with one place to load and one to unload are listed and made. */
  shippingOnly?: boolean
}

async function open(path: string, query: Record<string, unknown> = {}, failure = '跳转失败') {
  try {
    await navigateTo(buildUrlWithQuery(path, query))
  } catch (error) {
    console.warn(`[address book] ${path}`, error)
    toast.error(failure)
  }
}

const flag = (isOn?: boolean) => (isOn ? '1' : undefined)

function editorOf(kind: EntryKind, { hasPlainEditors, hideAddUnit, shippingOnly }: EditorOptions) {
  if (kind === EntryKind.RECEIPT) return `${BOOK}/add-receipt-address/index`
  const editor = kind === EntryKind.LINE ? 'add-way' : 'add-address'
  if (hasPlainEditors) return `/subs/user/${editor}/index`
  const query =
    kind === EntryKind.LINE ? { shippingOnly: flag(shippingOnly) } : { hideAddUnit: flag(hideAddUnit) }
  return buildUrlWithQuery(`${BOOK}/${editor}/index`, query)
}

export const openNewEntry = (kind: EntryKind, options: EditorOptions) => open(editorOf(kind, options))

export async function openEditor(entry: AddressBookEntry, options: EditorOptions) {
  if (isMultiStopLine(entry)) {
    const { lineId, orgId, orgName } = entry
    if (!lineId) return toast.error('缺少线路ID，请刷新后重试')
    // A plain editor would drop the stops on the way.
    const editor = editorOf(EntryKind.LINE, { ...options, hasPlainEditors: false })
    return open(editor, { multiLineId: lineId, orgId, orgName })
  }
  const kind = isLine(entry)
    ? EntryKind.LINE
    : isReceiptAddress(entry)
      ? EntryKind.RECEIPT
      : EntryKind.ADDRESS
  const query = JSON.stringify({ [isLine(entry) ? 'route' : 'address']: entry, mode: 'edit' })
  return open(editorOf(kind, options), { query })
}

/** These pages fetch the stops themselves. */
async function openStops(page: string, { lineId, orgId }: AddressBookEntry, failure: string) {
  if (lineId) await open(`${BOOK}/${page}/index`, { lineId, orgId }, failure)
  else toast.error('缺少线路ID，请刷新列表后重试')
}

export function openFence(entry: AddressBookEntry) {
  const failure = '围栏页面打开失败，请重试'
  if (isMultiStopLine(entry)) return openStops('line-fence', entry, failure)
  fencedEntry.write(entry)
  return open(`/subs/user/${isLine(entry) ? 'set-location-line' : 'set-location-range'}/index`, {}, failure)
}

export function openPreview(entry: AddressBookEntry) {
  if (isMultiStopLine(entry)) return openStops('line-preview', entry, '线路预览打开失败，请重试')
  const { load, unload } = endsOf(entry)
  if (isLine(entry)) return openRoutePreview(load, unload)
  return openAddressPreview({ ...addressOf(entry), ...(isReceiptAddress(entry) && { shortName: '' }) })
}
