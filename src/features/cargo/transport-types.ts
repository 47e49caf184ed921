/*
 * Names transport types and tells which go by rail or without drivers. Names come from the
 * dictionary last handed in, which is kept in module state, then from a short fallback list. The
 * groups rest on fixed codes or on words in the name, not on the dictionary.
 */
import { shallowRef } from 'vue'
import { TransportType } from '@/configs/trade-codes'
import { asText } from '@/utils/text'

type Code = number | string | null | undefined

/** Older records have codes that the dictionary lacks. */
const FALLBACK_NAMES = new Map([
  ['10', '公路整车'],
  ['20', '多式联运'],
  ['30', '铁路运输'],
])
const RAIL_OR_MULTIMODAL = [TransportType.RAIL, TransportType.MULTIMODAL, '20', '30']
const WITHOUT_DRIVERS = [...RAIL_OR_MULTIMODAL, TransportType.WATER, '8']

const options = shallowRef<{ label: string; value: string }[]>([])

/** Takes the items of the dictionary "transport_type". */
export function setTransportTypeDict(items: readonly { dictValue: Code; valueName: string }[]) {
  // Replaces the whole list; codes become text, so 20 and '20' find the same name.
  options.value = items.map(item => ({ label: item.valueName, value: asText(item.dictValue) }))
}

export const getTransportTypeName = (code: Code) =>
  options.value.find(({ value }) => value === asText(code))?.label ?? FALLBACK_NAMES.get(asText(code)) ?? ''

/**
 * An unknown or missing code counts as one that can have a driver.
 */
export const canFindDriverForTransportType = (code: Code) => !WITHOUT_DRIVERS.includes(asText(code))

export const isRailOrMultimodalTransportType = (code: Code) => RAIL_OR_MULTIMODAL.includes(asText(code))

/** This and the next take a code or a name. */
export const isMultimodalTransport = (type: Code) =>
  asText(type) === TransportType.MULTIMODAL || asText(type).includes('多式联运')

/**
 * The anchors make a code match as a whole, so '20' isn't road for its 2.
 */
export const isRoadTransportType = (type: Code) =>
  !/多式联运|铁路|水运/.test(asText(type)) && /公路|^[1236]$/.test(asText(type))
