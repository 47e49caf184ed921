import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { shownOrgName } from './tree'
import { listPermittedOrgs } from './permitted'
import { shownToast } from '@/kit/toast'
import { useOrgColumns } from './useOrgColumns'

vi.mock('./permitted', () => ({ listPermittedOrgs: vi.fn() }))

const org = (id: string, orgShortName: string, parentOrgId?: string, deptStatus = 20) => ({
  id,
  bizId: `9${id}`,
  parentOrgId,
  orgShortName,
  deptStatus,
})

beforeEach(() => {
  setActivePinia(createPinia())
  vi.mocked(listPermittedOrgs).mockResolvedValue([
    org('1', '华中'),
    org('2', '华东'),
    org('3', '太仓', '2'),
    org('4', '昆山', '2'),
    org('5', '昆山仓', '4'),
    org('6', '武汉', '1', 10),
    { id: '7', bizId: '0', orgShortName: '无编号' },
  ])
})

/** Taps one organisation after the other, wherever it stands. */
async function tap(names: string[], refuseDisabled = true) {
  const sheet = useOrgColumns({ refuseDisabled })
  await sheet.load()
  for (const name of names) {
    const column = sheet.columns.value.findIndex(orgs => orgs.some(org => shownOrgName(org) === name))
    sheet.choose(
      sheet.columns.value[column]!.find(org => shownOrgName(org) === name)!,
      column,
    )
  }
  return {
    columns: sheet.columns.value.map(orgs => orgs.map(shownOrgName).join(' ')),
    selected: sheet.selected.value?.orgShortName,
  }
}

test.each([
  ['nothing', [], ['华东 华中'], undefined],
  ['one with others below', ['华东'], ['华东 华中', '昆山 太仓'], '华东'],
  ['the last one', ['华东', '昆山', '昆山仓'], ['华东 华中', '昆山 太仓', '昆山仓'], '昆山仓'],
  ['another one in the first column', ['华东', '昆山', '华中'], ['华东 华中', '武汉'], '华中'],
  ['the selected one again', ['华东', '昆山', '昆山'], ['华东 华中', '昆山 太仓'], '华东'],
  ['a disabled one', ['华中', '武汉'], ['华东 华中', '武汉'], '华中'],
])('tapping %s', async (_name, taps, columns, selected) => {
  expect(await tap(taps)).toEqual({ columns, selected })
})

test('a disabled organisation says so to a form, and can be chosen in a filter', async () => {
  expect((await tap(['华中', '武汉'], false)).selected).toBe('武汉')
  await tap(['华中', '武汉'])
  expect(shownToast.value?.text).toBe('该组织已停用')
})

test('a search that fails leaves nothing to choose from', async () => {
  const { columns, selected, hasFailed, load, choose } = useOrgColumns({ funcId: 'f' })
  await load()
  choose(columns.value[0]![0]!, 0)
  vi.mocked(listPermittedOrgs).mockRejectedValueOnce(new Error('network'))
  await load('昆山')
  expect(listPermittedOrgs).toHaveBeenLastCalledWith({ funcId: 'f', orgShortName: '昆山' })
  expect([columns.value, selected.value, hasFailed.value]).toEqual([[], undefined, true])
})
