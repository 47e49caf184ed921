/*
 * Answers the calls about waybill photos from one small shared state: a verdict on new photos and
 * a watermark flag. The `photos` control at the end writes that state, and the classify and
 * `bizext` handlers read it, so a change takes effect from the next call. File lookups go to the
 * picture files instead. Watermark text is worked out from the history of the user's waybills in
 * the trade book.
 */
import type {
  classifyImage,
  getFileUrlByUrl,
  queryRmsBizConfig,
  queryTmsWaybillBizExt,
} from '../../../src/api/waybills/photo-checks'
import type { fetchPicWatermark } from '../../../src/api/waybills/waybill-corrections'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { visibleWaybill, trade, waybillsOf } from '../../trade/book'
import { timeText } from '../../trade/entries'
import { stopOf } from '../../trade/settling/corrections'
import files, { addressOf, fileAt } from '../pictures/files'

/**
 * The keys are the words the control accepts, and the classify handler spreads the chosen entry
 * into its answer. A new key is therefore a new control value and must hold a complete reply.
 */
const VERDICTS = {
  pass: { isReal: true, paramValue: '30' },
  ask: { isReal: false, paramValue: '10', message: '照片与所选类型可能不符，请确认是否上传正确' },
  block: { isReal: false, paramValue: '20', message: '照片疑似翻拍，请上传现场拍摄的照片' },
}

const checks = area({
  seed: () => ({ verdict: 'pass' as keyof typeof VERDICTS, hasWatermark: false }),
  tables: { parameters: { 装卸车照片数量: '15' } },
})

checks.on<typeof classifyImage>('/gateway/rdk-rms/img/verify/classify', call => {
  // The result is dropped: the verdict doesn't depend on the waybill, so the call stands here just
  // for the lookup of the id that was sent.
  visibleWaybill(call, call.body.waybillId)
  return ok({ ...VERDICTS[call.state.verdict], verifyType: 'ai' })
})

checks.on<typeof getFileUrlByUrl>('/hqzn-orch-platform/file/get-by-url', ({ of, text, outsideUrl }) =>
  fileAt(of(files), text('url')) ? ok(addressOf(outsideUrl, text('url'))) : fail('文件不存在'),
)

checks.on<typeof queryTmsWaybillBizExt>('/gateway/rdk-waybill/waybill-query/tms-waybill-bizext', call => {
  // Invoice type 20 turns into `cargoPhotoSwitch` 1 and other types into 0, while the watermark
  // switch follows the control state and not the waybill.
  const hasInvoice = visibleWaybill(call, call.body.waybillId).freight.terms.invoiceType === 20
  return ok({
    cargoImageWatermarkSwitch: call.state.hasWatermark ? '1' : '0',
    cargoPhotoSwitch: Number(hasInvoice),
  })
})

/** No kind of photo is hidden. */
checks.on<typeof queryRmsBizConfig>('/gateway/rdk-rms/biz/config/query', ({ body }) =>
  ok(Object.fromEntries(body.configKeys.map(key => [key, '0']))),
)

checks.on<typeof fetchPicWatermark>('/gateway/tms/tmsGenerate/getPicWatermark', ({ of, user, text }) => {
  for (const waybill of waybillsOf(of(trade), user)) {
    // `busId` names a step and not a waybill, so the histories of the user's waybills are searched
    // in turn and the first match ends the search.
    const step = waybill.history.find(({ id }) => id === text('busId'))
    if (!step) continue
    // A step without a stop leaves the middle entry undefined. The filter drops it, so the text
    // has two lines, plate and time, and no blank one between them.
    const lines = [waybill.driver.vehicle.plate, stopOf(waybill, step)?.shortName, timeText(step.at)]
    return ok([lines.filter(Boolean).join('\n')])
  }
  return fail('节点不存在')
})

/** `/control/photos?verdict=pass|ask|block&watermark=1`: what the check says of new photos, and whether they get a watermark. */
checks.control('photos', ({ state, query: { verdict = 'pass', watermark } }) => {
  // An unknown word keeps the verdict as it was, but a missing one defaults to `pass`. The
  // watermark goes off unless it is '1', so calling the control with no query restores the seeded
  // state.
  if (verdict in VERDICTS) state.verdict = verdict as keyof typeof VERDICTS
  state.hasWatermark = watermark === '1'
})

export default checks
