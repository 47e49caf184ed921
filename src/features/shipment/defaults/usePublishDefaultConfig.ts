import { computed, reactive, ref, watch } from 'vue'
import { batchSaveOrUpdateLgcUserCfg, type UserSetting } from '@/api/account/company-settings'
import type { PublishTemplateType } from '@/api/shipment/shipment-types'
import { latest } from '@/async/latest'
import type { Step } from '@/hooks/command/step'
import { navigateTo } from '@/kit/pages'
import { tellFailure } from '@/service'
import { accountKey } from '@/store/account-key'
import { asText } from '@/utils/text'
import type { ShipmentForm } from '../form/useShipmentForm'
import { isPageTemplate, TEMPLATES } from '../model/templates'
import { DEFAULT_GROUPS, type DefaultGroup } from './default-groups'
import { loadUserSettings, withStoredIds } from './user-settings'

const DEDUCT_RECEIPT_PAGE = '/subs/shipment/deduct-receipt/index'
const ON = '10'
const OFF = '20'
const GROUPS: DefaultGroup[] = Object.values(DEFAULT_GROUPS)
/** The groups with a tick "保存为默认配置"; the settlement period is saved by itself. */
const TICKED = ['zeroRounding', 'lossDeductible', 'fixDet', 'receipt'] as const

/** The user's defaults for the form's template. While `applies`, each is suggested as soon as its field shows. */
export function usePublishDefaultConfig({ form, visible, suggest }: ShipmentForm, applies: () => boolean) {
  /** By code. A code names its template, so what comes late for another one does no harm. */
  const values = reactive(new Map<string, string>())
  const saveFlags = reactive({ zeroRounding: false, lossDeductible: false, fixDet: false, receipt: false })

  const codeOf = (item: string) => `${TEMPLATES[form.tmplType].defaultsPrefix}_${item}`
  const stored = (item: string) => values.get(codeOf(item)) ?? ''
  const isOn = (group: DefaultGroup) => stored(group.switch) === ON
  const isOffered = ({ field, suits }: DefaultGroup) => visible(field) && (suits?.(form) ?? true)
  const setting = (item: string, value: unknown) => ({
    cfgItemCode: codeOf(item),
    cfgItemValue: asText(value),
  })

  function remember(settings: UserSetting[]) {
    for (const { cfgItemCode, cfgItemValue } of settings) values.set(cfgItemCode, asText(cfgItemValue))
  }

  function tickAsStored() {
    for (const name of TICKED) saveFlags[name] = isOn(DEFAULT_GROUPS[name])
  }

  const load = latest(
    () => loadUserSettings(GROUPS.flatMap(group => [...group.items, group.switch]).map(codeOf)),
    settings => {
      remember(settings)
      tickAsStored()
    },
  )

  /** The template whose defaults didn't come. */
  const failed = ref<PublishTemplateType>()

  async function loadDefaults() {
    const { tmplType } = form
    failed.value = undefined
    try {
      await load.run()
    } catch (failure) {
      failed.value = tmplType
      if (applies()) tellFailure(failure, { otherwise: '查询默认配置失败' })
    }
  }

  watch(
    () => form.tmplType,
    tmplType => {
      tickAsStored()
      if (isPageTemplate(tmplType)) void loadDefaults()
    },
    { immediate: true },
  )

  watch(
    () =>
      GROUPS.filter(group => applies() && isOn(group) && isOffered(group)).map(group =>
        group.toPatch(stored),
      ),
    patches => patches.forEach(suggest),
  )

  async function store(cfgData: UserSetting[]) {
    await batchSaveOrUpdateLgcUserCfg({ cfgData })
    remember(cfgData)
  }

  /** The switch, and when it is on, the values that the form has now. */
  function settingsOf(group: DefaultGroup, isKept: boolean) {
    const held = group.read(form) as Record<string, unknown>
    const items = isKept ? group.items.map(item => setting(item, held[item])) : []
    return [setting(group.switch, isKept ? ON : OFF), ...items]
  }

  /** Keeps what is ticked, and lets go of what no longer is; also for who has left the form since they published it. */
  async function saveAfterPublish() {
    const account = accountKey()
    const settings = TICKED.flatMap(name => {
      const group = DEFAULT_GROUPS[name]
      return isOffered(group) && (saveFlags[name] || isOn(group)) ? settingsOf(group, saveFlags[name]) : []
    })
    if (!settings.length) return
    const identified = await withStoredIds(settings)
    if (accountKey() === account) await store(identified)
  }

  /** The page that opens has the same ticks, so they are handed over and back. */
  async function openDeductReceiptConfig() {
    const { tmplType } = form
    const page = await navigateTo(DEDUCT_RECEIPT_PAGE, {
      deductDefaultConfigConfirm(flags: typeof saveFlags) {
        if (form.tmplType === tmplType) Object.assign(saveFlags, flags)
      },
    })
    page.emit('deductDefaultConfigInit', { ...saveFlags })
  }

  const period = DEFAULT_GROUPS.settlementPeriod
  return {
    /** The ticks "保存为默认配置", to be bound directly. */
    saveFlags,
    /** The form would be sent without them. */
    areMissing: computed(() => applies() && failed.value === form.tmplType),
    loadDefaults,
    openDeductReceiptConfig,
    settlementPeriodDefault: computed(() => (isOn(period) ? stored('settlementPeriod') : '')),
    async setSettlementPeriodDefault(step: Step, days: string) {
      const settings = [setting('settlementPeriod', days), setting(period.switch, ON)]
      await step.send(async () => store(await step.wait(withStoredIds(settings))))
    },
    saveAfterPublish,
  }
}
