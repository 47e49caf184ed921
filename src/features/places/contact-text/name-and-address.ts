/*
 * Tries five ways to cut one text into a name and an address and takes the first that succeeds.
 * The line-based way needs the raw text, since tidy turns line breaks into blanks; the others work
 * on tidied text. Each way returns undefined when its tests fail, which lets ?? go on to the next.
 */
import { hasBuildingMarker, looksLikeRegion } from './address'
import { isNameLike, nameAtStart } from './name'
import { looksLikeOrgName } from './unit'
import { BREAKS, HONORIFICS, MUNICIPALITY_NAMES, pattern, PROVINCE_SHORT_NAMES, tidy } from './words'

interface Split {
  name: string
  address: string
}

/** Parts a text that holds a name and an address and labels neither. */
export const splitNameAndAddress = (text: string) =>
  splitNameBeforeProvince(text) ??
  splitNameLine(text) ??
  splitNameBeforeSeparator(tidy(text)) ??
  splitNameBeforeMunicipality(tidy(text)) ??
  splitAddressThenName(tidy(text))

export function splitNameBeforeProvince(raw: string): Split | undefined {
  const text = tidy(raw)
  const end = text.search(/省|自治区|特别行政区/)
  // In "张三山东省济南市" the 省 is at index 4, so lengths 2 and 3 are tried, and at 2 the rest up to 省 is
  // 山东. Without such a word end is -1 and the loop doesn't run.
  for (let length = 2; length <= Math.min(8, end - 1); length++) {
    const name = text.slice(0, length)
    if (isNameLike(name) && pattern`^(?:${PROVINCE_SHORT_NAMES})$`.test(text.slice(length, end)))
      return { name, address: text.slice(length) }
  }
}

const hasAddressWord = (text: string) =>
  pattern`${MUNICIPALITY_NAMES}|[省市区县路街道号村镇组层室座楼期部乡旗盟]`.test(text)

function splitNameLine(text: string): Split | undefined {
  const [name = '', ...lines] = text
    .split(/[\r\n]+/)
    .map(tidy)
    .filter(Boolean)
  const address = lines.join(' ')
  if (nameAtStart(name) === name && (hasAddressWord(address) || address.length >= 4)) return { name, address }
}

function splitNameBeforeSeparator(text: string): Split | undefined {
  const name = nameAtStart(text)
  const address = /^[\s,，;；|/、]+(.*)/.exec(text.slice(name.length))?.[1] ?? ''
  if (name && (hasAddressWord(address) || address.length >= 6)) return { name, address }
}

function splitNameBeforeMunicipality(text: string): Split | undefined {
  const start = text.search(pattern`${MUNICIPALITY_NAMES}`)
  // When no municipality is found start is -1, the name becomes '' and isn't name-like.
  const name = text.slice(0, Math.max(0, start))
  if (isNameLike(name)) return { name, address: text.slice(start) }
}

function splitAddressThenName(text: string): Split | undefined {
  if (text.length < 6) return undefined
  const words = text.split(pattern`[${BREAKS}]+`).filter(Boolean)
  const lastWords = (count: number) => ({
    name: words.slice(-count).join(''),
    address: words.slice(0, -count).join(' '),
  })
  const endsInHonorific = pattern`^(?:${HONORIFICS})$`.test(words.at(-1) ?? '')
  // Cuts after the last marker come first. In "88号院3号楼2单元502室张三" that is 单元: readTrailingName
  // skips 502室 and finds 张三, and the room number is in neither part.
  const afterBuildings = [...text.matchAll(/单元|[院路街巷楼栋]|\d号/g)]
    .map(marker => marker.index + marker[0].length)
    .reverse()
    .map(end => ({ name: readTrailingName(text.slice(end)), address: text.slice(0, end) }))

  const splits = [lastWords(1), ...(endsInHonorific ? [lastWords(2)] : []), ...afterBuildings].filter(
    ({ name, address }) => isNameLike(name) && hasBuildingMarker(address) && looksLikeRegion(address),
  )
  // A unit may follow the name.
  return splits.find(({ name }) => !looksLikeOrgName(name)) ?? splits[0]
}

/**
 * Chinese numerals count only before 室 or 层, so a name that begins with 万 isn't eaten.
 */
const ROOM_NUMBERS = /^(?:\s*(?:[\d一二三四五六七八九十百千万]+[室层]|[\d#.a-z-]+)){0,4}\s*/i

function readTrailingName(text: string) {
  const [word = ''] = text.replace(ROOM_NUMBERS, '').split(' ')
  return nameAtStart(word) === word ? word : ''
}
