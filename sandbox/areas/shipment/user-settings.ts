/*
 * Keeps users' settings as one flat list of rows, each with its login id, and answers queries and
 * batch saves from it. Both go through `ownedBy`, which hands out the stored objects themselves,
 * so a save can change them in place.
 */
import type {
  batchSaveOrUpdateLgcUserCfg,
  queryLgcUserCfgList,
  UserSetting,
} from '../../../src/api/account/company-settings'
import { fail, ok } from '../../answer'
import { area } from '../../area'

/** What users keep as their defaults. */
const settings = area({ seed: (): { loginId: string; setting: UserSetting }[] => [] })

const ownedBy = (state: ReturnType<typeof settings.seed>, loginId: string) =>
  state.filter(kept => kept.loginId === loginId).map(kept => kept.setting)

settings.on<typeof queryLgcUserCfgList>('S /goods/lgc-user-cfg/query-list', ({ state, user, body }) =>
  ok(
    ownedBy(state, user.loginId).filter(
      ({ cfgItemCode }) => body.cfgItemCodeList?.includes(cfgItemCode) ?? true,
    ),
  ),
)

settings.on<typeof batchSaveOrUpdateLgcUserCfg>(
  'S /goods/lgc-user-cfg/batch-save-or-update',
  'anybody',
  ({ state, user, body }) => {
    const own = new Map(ownedBy(state, user.loginId).map(setting => [setting.cfgItemCode, setting]))
    // The whole batch is checked before anything is changed. An id for a setting that isn't kept
    // yet, or a wrong or absent one for a kept setting, refuses it all.
    if (body.cfgData.some(({ cfgItemCode, id }) => own.get(cfgItemCode)?.id !== id))
      return fail('配置项已变更，请刷新后重试')

    for (const { cfgItemCode, cfgItemValue } of body.cfgData) {
      const kept = own.get(cfgItemCode)
      // A new id counts the rows of all users: the first row in an empty list gets '4100001'.
      if (kept) kept.cfgItemValue = cfgItemValue
      else
        state.push({
          loginId: user.loginId,
          setting: { cfgItemCode, cfgItemValue, id: String(4_100_001 + state.length) },
        })
    }
    return ok(true)
  },
)

export default settings
