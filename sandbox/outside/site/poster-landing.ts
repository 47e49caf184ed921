/*
 * Shows the goods that a scanned code stands for, if they are still open and meant for drivers.
 * The code is matched against both a source's id and its identify code; without a match, the page
 * says that the goods have expired.
 */
import { html } from 'hono/html'
import type { OutsideRoutes } from '../../server/world'
import { trade } from '../../trade/book'
import type { GoodsSource } from '../../trade/records'
import { isForDrivers, isOpen } from '../../trade/sources'
import { h5Page } from '../h5-page'

const offerOf = ({ id, shipment: { shippingInfo: way, goodsItemInfo: goods } }: GoodsSource) =>
  html`<h2>${way.sendAddrShortName} → ${way.receiveAddrShortName}</h2>
    <p>${goods.goodsName}，货源号 ${id}</p>`

/** Where a poster's QR code leads a phone without the drivers' app. */
const routes: OutsideRoutes = (app, world) => {
  app.get('/h5/campaign/web/m.html', context => {
    // `shareCode` counts only when `code` is absent. With its first two characters cut off,
    // '019001' looks for '9001'; a code with nothing after them matches no goods.
    const { code, shareCode } = context.req.query()
    // The first two digits tell the kind of QR code.
    const wanted = (code ?? shareCode ?? '').slice(2)
    const offers = world
      .of(trade)
      .sources.filter(source => isOpen(source) && isForDrivers(source.shipment))
      .filter(({ id, shipment }) => wanted && [id, shipment.identifyCode].includes(wanted))
      .map(offerOf)
    const title = offers.length ? '请用舟衡司机端扫码接单' : '货源已失效'
    return context.html(
      h5Page(
        title,
        html`<h1>${title}</h1>
          ${offers}`,
      ),
    )
  })
}

export default routes
