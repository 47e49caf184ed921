import { queryLgcUserCfgList, type UserSetting } from '@/api/account/company-settings'

export async function loadUserSettings(cfgItemCodeList: string[]) {
  const { model } = await queryLgcUserCfgList({ cfgItemCodeList })
  if (!Array.isArray(model)) throw new Error('查询默认配置失败')
  return model
}

/** A setting that exists is sent with its id, which is asked for just before: without it there would be two. */
export async function withStoredIds(settings: UserSetting[]) {
  const existing = await loadUserSettings(settings.map(setting => setting.cfgItemCode))
  if (existing.some(setting => !setting.id)) throw new Error('默认配置记录缺少ID，请刷新后重试')

  const ids = new Map(existing.map(setting => [setting.cfgItemCode, setting.id]))
  return (
    settings
      .map(setting => ({ ...setting, id: ids.get(setting.cfgItemCode) }))
      // A blank is sent only to wipe what is stored: else an old value would mix with the new ones.
      .filter(({ id, cfgItemValue }) => id || cfgItemValue)
  )
}
