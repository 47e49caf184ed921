import IconEdit from '~icons/edit'
import IconTrash from '~icons/trash'

/** What most rows offer, in the same words and pictures everywhere. */
export const editAction = (run: () => unknown) => ({ text: '编辑', icon: IconEdit, run })
export const deleteAction = (run: () => unknown) => ({ text: '删除', icon: IconTrash, run })
