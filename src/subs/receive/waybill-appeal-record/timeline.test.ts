/*
 * Checks how appeals and audit records are merged, filtered and sorted into one timeline.
 */
import { expect, test } from 'vitest'
import { buildTimeline } from './timeline'

test("appeals and people's decisions make one line, the newest first and an appeal before its own second's decision", () => {
  const entries = buildTimeline(
    [{ creatorId: '82001' }, { createdDate: '2026-03-02 09:00:00' }],
    [
      { operationType: '380', createDate: '2026-03-02 09:00:00' },
      { operationType: '380', createDate: '2026-03-04 09:00:00', createBy: 'rmssysadmin' },
      { operationType: '370', createDate: '2026-03-03 09:00:00' },
    ],
  )
  // The appeal without a date ends up last, and the '380' record by rmssysadmin is dropped though
  // it is the newest.
  expect(entries.map(({ title, operator }) => `${title} ${operator}`)).toEqual([
    '审核通过 平台',
    '发起申诉 —',
    '审核不通过 平台',
    '发起申诉 82001',
  ])
})
