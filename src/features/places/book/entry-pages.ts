// Which page edits an entry, shows it or sets its fence.
import type { AddressBookEntry } from '@/api/places/addresses'
import { navigateTo, type PageAddress } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { tellFailure } from '@/service'
import {
  classicLineEditorPage,
  lineEditorPage,
  lineFencePage,
  linePreviewPage,
  placeEditorPages,
} from '../pages'
import { openAddressPreview, openRoutePreview } from '../preview/open-preview'
import { addressOf, endsOf, EntryKind, isLine, isMultiStopLine, isReceiptAddress } from './entries'
import { fencedEntry } from './fence/fenced-entry'

export interface EditorOptions {
  /** The editors without units and without lines of many stops. */
  hasPlainEditors?: boolean
  /** The address editor offers only the units that exist. */
  hideAddUnit?: boolean
  /** Only lines with one place to load and one to unload are listed and made. */
  shippingOnly?: boolean
}

const open = (address: PageAddress, otherwise = '跳转失败') =>
  navigateTo(address).catch((failure: unknown) => tellFailure(failure, { otherwise }))

const flag = (isOn?: boolean) => (isOn ? 1 : undefined)

/** `query` is the stored entry; without one the editor makes a new one. */
function editorOf(
  kind: EntryKind,
  { hasPlainEditors, hideAddUnit, shippingOnly }: EditorOptions,
  query?: string,
) {
  if (kind === EntryKind.RECEIPT) return placeEditorPages.receipt.address({ query })
  if (hasPlainEditors)
    return (kind === EntryKind.LINE ? classicLineEditorPage : placeEditorPages.classic).address({ query })
  return kind === EntryKind.LINE
    ? lineEditorPage.address({ shippingOnly: flag(shippingOnly), query })
    : placeEditorPages.address.address({ hideAddUnit: flag(hideAddUnit), query })
}

export const openNewEntry = (kind: EntryKind, options: EditorOptions) => open(editorOf(kind, options))

export async function openEditor(entry: AddressBookEntry, options: EditorOptions) {
  if (isMultiStopLine(entry)) {
    const { lineId: multiLineId, orgId, orgName } = entry
    if (!multiLineId) return toast.error('缺少线路ID，请刷新后重试')
    // A plain editor would drop the stops on the way.
    return open(
      lineEditorPage.address({ shippingOnly: flag(options.shippingOnly), multiLineId, orgId, orgName }),
    )
  }
  const kind = isLine(entry)
    ? EntryKind.LINE
    : isReceiptAddress(entry)
      ? EntryKind.RECEIPT
      : EntryKind.ADDRESS
  const query = JSON.stringify({ [isLine(entry) ? 'route' : 'address']: entry, mode: 'edit' })
  return open(editorOf(kind, options, query))
}

/** These pages fetch the stops themselves. */
async function openStops(page: typeof lineFencePage, { lineId, orgId }: AddressBookEntry, failure: string) {
  if (lineId) await open(page.address({ lineId, orgId }), failure)
  else toast.error('缺少线路ID，请刷新列表后重试')
}

export function openFence(entry: AddressBookEntry) {
  const failure = '围栏页面打开失败，请重试'
  if (isMultiStopLine(entry)) return openStops(lineFencePage, entry, failure)
  fencedEntry.write(entry)
  return open(`/subs/user/${isLine(entry) ? 'set-location-line' : 'set-location-range'}/index`, failure)
}

export function openPreview(entry: AddressBookEntry) {
  if (isMultiStopLine(entry)) return openStops(linePreviewPage, entry, '线路预览打开失败，请重试')
  const { load, unload } = endsOf(entry)
  if (isLine(entry)) return openRoutePreview(load, unload)
  return openAddressPreview({ ...addressOf(entry), ...(isReceiptAddress(entry) && { shortName: '' }) })
}
