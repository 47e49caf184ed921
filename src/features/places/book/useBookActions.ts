/*
 * Builds the buttons for a listed entry and the command that adds a new one. Editing, fencing and
 * deleting first pass a check on the entry's organisation, then run as a command that names the
 * right it needs. Deleting asks first, either through a dialog or through the reactive sheet that
 * the page shows, and only then sends the request.
 */
import { reactive } from 'vue'
import IconFence from '~icons/radar-2'
import IconPreview from '~icons/map-pin'
import { deleteCommonAddress, type AddressBookEntry } from '@/api/places/addresses'
import { deleteMultiLine } from '@/api/places/multi-lines'
import { deleteAction, editAction } from '@/components/card/card-actions'
import { canOperateOrgData } from '@/features/account/organisations/can-operate'
import { perform, type Command } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { toast } from '@/kit/toast'
import type { MessageOptions } from '@/store/global-message'
import { asText } from '@/utils/text'
import { PlaceRights, type BookRights } from '../rights'
import { EntryKind, isLine, isMultiStopLine, isReceiptAddress } from './entries'
import { openEditor, openFence, openNewEntry, openPreview, type EditorOptions } from './entry-pages'

export interface BookOptions extends EditorOptions {
  rights?: BookRights
  hasPreviews?: boolean
  /** The words on the sheet that asks before an entry is deleted. */
  deleteText?: (entry: AddressBookEntry) => string
  /** Asks in place of that sheet. */
  deleteDialog?: MessageOptions
}

/** What can be done with the entries of the address book, on whichever page they are listed. */
export function useBookActions(options: BookOptions, refresh: () => Promise<unknown>) {
  const { rights = {}, hasPreviews, deleteText = () => '删除', deleteDialog } = options
  const deleteSheet = reactive({
    isOpen: false,
    actions: [] as { name: string; danger: true; run: () => unknown }[],
  })

  // Receipt addresses have rights of their own, whatever rights the page passes in. An action
  // without a named right yields undefined.
  const rightTo = (action: keyof BookRights, isReceipt: boolean) =>
    (isReceipt ? (PlaceRights.receiptAddresses as BookRights) : rights)[action]

  const { run: begin } = useCommand({ run: (step, command: Command) => perform(command, step) })

  const remove = useCommand({
    catchUp: refresh,
    async run(step, entry: AddressBookEntry) {
      // Asks only where a dialog is configured; otherwise the sheet has already asked before this
      // runs.
      if (deleteDialog) await step.confirm(deleteDialog)
      const lineId = asText(entry.lineId)
      if (!lineId) return toast.error('地址ID不存在')
      const options = { refusalText: '删除失败' }
      // A line with many stops is deleted through its own endpoint. Both calls get the same
      // lineId, but the common one takes it under the name id.
      await step.send(() =>
        isMultiStopLine(entry)
          ? deleteMultiLine({ lineId }, options)
          : deleteCommonAddress({ id: lineId }, options),
      )
      await step.done('删除成功')
    },
  })

  async function askToRemove(entry: AddressBookEntry) {
    const run = () => remove.run(entry)
    // With a dialog, the removal does its own asking and is awaited. Without one, this merely
    // opens the sheet: nothing is deleted until the run of its action is called, and that closure
    // keeps hold of this entry.
    if (deleteDialog) await run()
    else
      Object.assign(deleteSheet, { isOpen: true, actions: [{ name: deleteText(entry), danger: true, run }] })
  }

  function actionsOf(entry: AddressBookEntry) {
    const isReceipt = isReceiptAddress(entry)
    // The organisation check comes first, and when it fails the command never begins. The right is
    // looked up at the click, by the kind of this entry.
    const guarded = (action: keyof BookRights, run: () => unknown) => () =>
      canOperateOrgData(entry.orgId) && begin({ needs: rightTo(action, isReceipt), run })
    const preview = {
      text: isLine(entry) ? '线路预览' : '地址预览',
      icon: IconPreview,
      // Needs no right and skips the organisation check, unlike the other actions.
      run: () => openPreview(entry),
    }
    const fence = { text: '设置围栏', icon: IconFence, run: guarded('fence', () => openFence(entry)) }
    // Previews appear only where the page asks for them, and a receipt address gets no fence
    // button.
    return [
      ...(hasPreviews ? [preview] : []),
      ...(isReceipt ? [] : [fence]),
      editAction(guarded('edit', () => openEditor(entry, options))),
      deleteAction(guarded('remove', () => askToRemove(entry))),
    ]
  }

  // There is no entry yet whose organisation could be checked, so only the right for this kind
  // counts.
  const add = (kind: EntryKind) =>
    begin({ needs: rightTo('add', kind === EntryKind.RECEIPT), run: () => openNewEntry(kind, options) })

  return { actionsOf, add, deleteSheet }
}
