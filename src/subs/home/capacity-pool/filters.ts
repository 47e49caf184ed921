/*
 * Defines the filter rows for vehicles and drivers: the options of each, and how the chosen ones
 * become fields of the request.
 */
import { chips, choices } from '@/components/filter/rows'
import { Registration } from './drivers'
import { Relation } from './vehicles'

/** There are two options, and choosing both is the same as choosing none. */
const theOnly = <Code>(chosen: Code[]) => (chosen.length === 1 ? chosen[0] : undefined)

export const VEHICLE_FILTER = [
  {
    ...choices('relationTypeList', '业务关系', Relation.options, {
      withoutAll: true,
      // Several relations can be asked for at once, joined by commas.
      ask: chosen => ({ relationType: chosen.join() }),
    }),
    blank: { relationTypeList: [Relation.OWN] as string[] },
  },
  choices('hasDeviceList', '设备情况', chips({ 有设备: 1, 无设备: 0 }), {
    withoutAll: true,
    // With 有设备 alone this asks for 1; with both or neither, `hasDevice` is undefined and doesn't
    // narrow the list.
    ask: chosen => ({ hasDevice: theOnly(chosen.map(Number)) }),
  }),
]

export const DRIVER_FILTER = [
  choices('loginStatusList', '注册状态', Registration.options, {
    withoutAll: true,
    ask: chosen => ({ loginStatus: theOnly(chosen) }),
  }),
]
