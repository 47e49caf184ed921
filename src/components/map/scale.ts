const METRES_PER_PIXEL_AT_EQUATOR = 156_543.033_92
const WIDEST = 60

/** The longest round distance that fits the scale bar, and how wide it is in px. */
export function scaleBar(latitude: number, zoom: number) {
  const metresPerPixel = (METRES_PER_PIXEL_AT_EQUATOR * Math.cos((latitude * Math.PI) / 180)) / 2 ** zoom
  const most = metresPerPixel * WIDEST
  const unit = 10 ** Math.floor(Math.log10(most))
  const metres = [5 * unit, 2 * unit].find(round => round <= most) ?? unit
  return { label: metres < 1000 ? `${metres} m` : `${metres / 1000} km`, width: metres / metresPerPixel }
}
