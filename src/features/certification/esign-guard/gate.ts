import {
  ChannelFlag,
  checkAdminFuncPermission,
  EsignSwitch,
  queryCompanyCertStatus,
  queryEsignCertConfig,
  type CompanyCertStatus,
  type EsignCertConfig,
} from '@/api/certification/esign-gate'
import { earlyLoad } from '@/async/early-load'
import { accountKey } from '@/store/account-key'
import { isRecord } from '@/utils/records'
import { asText, isSameCode } from '@/utils/text'
import { EsignStatus } from '../esign-status'

/** What the platform wants of a company that isn't certified. */
interface Demand {
  decision: 'restrict' | 'remind'
  certChannel: string
  /** Until when a reminded company may still ship. */
  reminderDeadline: string
}

/** A demand that this company hasn't met. */
export type Gate = Demand & { company: CompanyCertStatus }

function fail(what: string): never {
  throw new Error(what)
}

/** A value that is neither on nor off must not pass for "off". */
function isOn(value: unknown, name: string, { ON, OFF }: { ON: string; OFF: string }) {
  if (![ON, OFF].includes(asText(value))) fail(`${name}取值异常`)
  return asText(value) === ON
}

function resolveCertChannelConfig(config: EsignCertConfig): Demand | undefined {
  const certChannel = asText(config.platformDefaultChannel) || fail('平台默认认证渠道缺失')
  const channels = Array.isArray(config.channelConfigs) ? config.channelConfigs : fail('认证渠道配置缺失')

  const usual = channels.find(channel => asText(channel.platformCertChannel) === certChannel)
  const isRestricted =
    usual &&
    isOn(config.strongAuthSwitch, '强认证开关', EsignSwitch) &&
    isOn(usual.forceCertEffFlag, '强制认证生效标识', ChannelFlag)
  if (isRestricted) return { decision: 'restrict', certChannel, reminderDeadline: '' }

  const reminding = channels.find(({ remindSwitch }) =>
    isOn(asText(remindSwitch) || ChannelFlag.OFF, '提醒认证开关', ChannelFlag),
  )
  return (
    reminding && {
      decision: 'remind',
      certChannel: asText(reminding.platformCertChannel) || fail('认证状态查询渠道缺失'),
      reminderDeadline: asText(reminding.remindDeadlineTime),
    }
  )
}

async function findGate(): Promise<Gate | undefined> {
  // Side by side; only an administrator needs the second answer.
  const configuration = queryEsignCertConfig()
  configuration.catch(() => {})
  const { model: isAdministrator } = await checkAdminFuncPermission()
  if (typeof isAdministrator !== 'boolean') fail('企业管理员菜单权限字段缺失')
  if (!isAdministrator) return undefined

  const { model: config } = await configuration
  const demand = resolveCertChannelConfig(isRecord(config) ? config : fail('发货认证配置数据缺失'))
  if (!demand) return undefined

  const { model: company } = await queryCompanyCertStatus({ certChannel: demand.certChannel })
  if (!company) fail('当前认证状态数据缺失')
  const status = asText(company.certStatus) || fail('企业认证状态缺失')
  if (isSameCode(status, EsignStatus.PASSED)) return undefined
  if (demand.decision === 'remind') {
    if (isSameCode(status, EsignStatus.PENDING)) return undefined
    if (!demand.reminderDeadline) fail('提醒展示日期缺失')
  }
  return { ...demand, company }
}

/**
 * What stands between this account and a shipment, if anything. Rejects when that can't be told. The tap that leads to
 * a form may begin the question.
 */
export const shipmentGate = earlyLoad(findGate, accountKey)
