/*
 * Makes up recognition results for business licences, road transport licences and identity cards
 * out of a person's card and the company's licence. The handler checks the mode, then the image,
 * then picks the person, and `read` shapes the answer by the kind of document. Mode and person
 * come from shared state that the control sets, so they hold for the calls that follow.
 */
import type { DocumentKind, Recognition, recognizeDocument } from '../../../src/api/pictures/recognition'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { identityCardOf } from '../../people/identity-cards'
import { personByPhone, type Person } from '../../people/people'
import { licenceInHand } from '../certification/papers'
import files, { addressOf } from './files'

/** Nothing is really read: any uploaded picture shows the papers of whoever sends it. */
const recognition = area({ seed: () => ({ mode: 'on', cardOf: '' }) })

/**
 * Each kind fills one field of its own in the result. Whatever is neither of the two licences is
 * answered as an identity card.
 */
function read(
  { documentType, direction }: DocumentKind,
  person: Person,
  { companyName, creditcode }: ReturnType<typeof licenceInHand>,
): Recognition {
  const card = identityCardOf(person)
  const address = '江苏省昆山市开发区长江中路88号'

  if (documentType === 'BUSINESS_LICENSE') {
    const term = { date: '2016年05月18日', timeStart: '2016年05月18日', longTermValid: true }
    const business = { scope: '建筑材料销售；道路货物运输', type: '有限责任公司', regcap: '5000000' }
    return {
      businessLicenseOcrDTO: {
        creditcode,
        name: companyName,
        frname: card.name,
        address,
        ...term,
        ...business,
      },
    }
  }
  if (documentType === 'ROAD_BUSINESS_LICENSE') {
    // The permit number is derived from the credit code, so it stays the same at each reading: a
    // code ending in `12345` gives `320583012345`.
    return {
      roadBusinessLicenseOcrDTO: {
        businessName: companyName,
        permitNumber: `3205830${creditcode.slice(-5)}`,
        issuingAuthority: '昆山市交通运输局',
        issueDate: card.validFrom,
        validityDeadline: card.validUntil,
        businessScope: '道路普通货物运输',
        economicNature: '有限责任公司',
        address,
      },
    }
  }
  const { name, number, sex, nation, birthday, authority, validFrom, validUntil } = card
  // The back tells the authority and the dates; another direction, or none, gives the front.
  return {
    idCardOcrDTO:
      direction === 'BACK'
        ? { authority, issueDate: validFrom, timeLimit: validUntil }
        : { name, idCard: number, sex, nation, birthday, address: card.address },
  }
}

recognition.on<typeof recognizeDocument>('P /ocr/recognize', call => {
  const { state, body, user, people, of, outsideUrl } = call
  if (state.mode === 'off') return fail('识别服务暂不可用')
  // Compares whole addresses, so `body.image` must be just what `addressOf` gives for a stored
  // key. The bare key isn't found.
  const isUploaded = [...of(files).stored.keys()].some(key => addressOf(outsideUrl, key) === body.image)
  if (!isUploaded) return fail('图片不存在')

  // The person chosen through the control goes before the sender, and a number that finds nobody
  // falls back to the sender.
  const person = personByPhone(people, state.cardOf) ?? user.person
  // Stands after the image check, so an unknown image fails in `blank` mode too.
  if (!person || state.mode === 'blank') return ok({})
  const tips = state.mode === 'blurred' ? '照片不够清晰，可能影响审核，建议重新拍摄' : undefined
  return ok({ ...read(body, person, licenceInHand(call)), tips })
})

/** `?mode=off` fails, `blank` reads nothing, `blurred` warns; `?cardOf=13800000001` reads that person's card. */
recognition.control('recognition', ({ state, query }) => {
  // A parameter that is left out returns to its default, so calling the control without a query
  // brings back normal reading.
  state.mode = query.mode ?? 'on'
  state.cardOf = query.cardOf ?? ''
})

export default recognition
