// A waybill can stand in several of the four receiving lists, and each list has its own functions for the same deeds.
export const RECEIVING = {
  see: ['fullLoads', 'splitLoads', 'exceptions', 'receipts'],
  confirmPapers: ['fullLoads.confirmPapers', 'splitLoads.confirmPapers', 'receipts.confirmPapers'],
  revokePapers: ['fullLoads.revokePapers', 'splitLoads.revokePapers', 'receipts.revokePapers'],
  mark: ['fullLoads.mark', 'splitLoads.mark', 'exceptions.mark'],
  unmark: ['fullLoads.unmark', 'splitLoads.unmark', 'exceptions.unmark'],
  edit: ['fullLoads.edit', 'splitLoads.edit', 'exceptions.edit'],
} as const
