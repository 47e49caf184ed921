/*
 * Gathers the four code dictionaries into one reactive object. Refs put into it are unwrapped on
 * reading, so the code that builds the rows can use plain lists.
 */
import { reactive, toRefs } from 'vue'
import { useGoodsDictionaries } from '@/features/goods/labels'
import { useDictionary } from '@/features/platform/dictionaries'

/** The dictionaries that name the codes of an order. */
export const useWords = () =>
  reactive({
    entrustTypes: toRefs(useGoodsDictionaries()).entrustTypes,
    taggedEntrustTypes: useDictionary('pvx_entrust_type'),
    packTypes: useDictionary('pvx_pack_type'),
    settlementMethods: useDictionary('receivable_sett_method'),
  })

export type Words = ReturnType<typeof useWords>
