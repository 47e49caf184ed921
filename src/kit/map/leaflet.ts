// The module build, and the styles as text: all is then one file, which can be asked for again when it fails.
import * as L from 'leaflet/dist/leaflet-src.esm.js'
import styles from 'leaflet/dist/leaflet.css?inline'
import { drawLine } from './lines'
import type { Coordinate, MapAnchor, MapCircle, MapOptions, PhoneMap } from './types'

// First in the head: the app's own styles win.
document.head.prepend(Object.assign(document.createElement('style'), { textContent: styles }))

const ZOOMS = { minZoom: 3, maxZoom: 20 }
/** In seconds. */
const GLIDE = 0.48
/** What lies beyond the map's edges by less than this share of its size is near. */
const NEAR = 0.5

const toLatLng = ({ latitude, longitude }: Coordinate) => L.latLng(latitude, longitude)

export function createMap(element: HTMLElement, options: MapOptions): PhoneMap {
  const zoomsAt = options.holdsCenter ? 'center' : true
  // The map knows a mouse by itself, and would take the touches made from it for a second finger.
  element.dataset.noTouchSimulate = ''
  const map = L.map(element, {
    ...ZOOMS,
    center: [0, 0],
    zoom: ZOOMS.minZoom,
    zoomControl: false,
    attributionControl: false,
    trackResize: false,
    touchZoom: zoomsAt,
    scrollWheelZoom: zoomsAt,
    doubleClickZoom: zoomsAt,
  })
  const tiles = L.tileLayer(options.tiles, { ...ZOOMS, errorTileUrl: L.Util.emptyImageUrl })
  const shapes = L.layerGroup().addTo(map)

  /** Shows the wanted part of the map. Runs again at each change of size, since a hidden map has none. */
  let frame = () => {}
  let isFraming = false

  function show(next = frame) {
    frame = next
    if (!element.clientWidth || !element.clientHeight) return
    isFraming = true
    map.invalidateSize({ pan: false })
    frame()
    isFraming = false
    tiles.addTo(map)
    rest(map.getCenter(), false)
  }
  const at = (center: L.LatLng, zoom: number) => () => void map.setView(center, zoom, { animate: false })

  let resting = { center: map.getCenter(), zoom: map.getZoom() }
  function rest(center: L.LatLng, byUser: boolean) {
    resting = { center, zoom: map.getZoom() }
    const { lat, lng } = center.wrap()
    options.onRest({ center: { latitude: lat, longitude: lng }, zoom: resting.zoom, byUser })
  }

  map.on('dragstart', options.onDrag)
  map.on('moveend', () => {
    if (isFraming) return
    // A zoom rounds the centre to whole pixels, which is no move.
    const onScreen = (point: L.LatLng) => map.project(point, Math.min(map.getZoom(), resting.zoom))
    const hasMoved = onScreen(map.getCenter()).distanceTo(onScreen(resting.center)) > 2
    const center = hasMoved ? map.getCenter() : resting.center
    frame = at(center, map.getZoom())
    rest(center, true)
  })
  const sizes = new ResizeObserver(() => show())
  sizes.observe(element)

  return {
    moveTo: (center, zoom) => show(at(toLatLng(center), zoom)),
    glideTo: (center, zoom) => void map.setView(toLatLng(center), zoom, { duration: GLIDE }),
    fit: (points, [top, right, bottom, left], maxZoom) =>
      show(() =>
        map.fitBounds(L.latLngBounds(points.map(toLatLng)), {
          paddingTopLeft: [left, top],
          paddingBottomRight: [right, bottom],
          maxZoom,
          animate: false,
        }),
      ),
    zoomBy: steps => void map.setZoom(map.getZoom() + steps),
    placeOf(point) {
      const pixel = map.latLngToContainerPoint(toLatLng(point))
      return { x: pixel.x, y: pixel.y, isNear: L.bounds([0, 0], map.getSize()).pad(NEAR).contains(pixel) }
    },
    setAnchors: anchorsOn(map, options.onAnchorTap),
    setShapes(lines, circles) {
      shapes.clearLayers()
      for (const shape of [...circles.map(drawCircle), ...lines.map(line => drawLine(line, map))])
        shapes.addLayer(shape)
    },
    destroy() {
      sizes.disconnect()
      // A zoom that still runs ends on a timer, and would then look for the map that is gone.
      Object.assign(map.off('moveend'), { _animatingZoom: false }).remove()
    },
  }
}

/** Leaflet places a marker in three dimensions, which makes each a layer that the browser must move by itself. */
class FlatMarker extends L.Marker {
  _setPos({ x, y }: L.Point) {
    const { style } = this.getElement()!
    style.transform = `translate(${x}px, ${y}px)`
    style.zIndex = `${Math.round(y) + (this.options.zIndexOffset ?? 0)}`
  }
}

function anchorsOn(map: L.Map, onTap: (id: number) => void) {
  let markers = new Map<number, L.Marker>()

  const create = (anchor: MapAnchor) =>
    new FlatMarker(toLatLng(anchor), {
      icon: L.divIcon({ className: '', iconSize: [0, 0] }),
      keyboard: false,
    })
      .on('click', () => onTap(anchor.id))
      .addTo(map)

  return (anchors: MapAnchor[]) => {
    const before = markers
    markers = new Map()
    for (const anchor of anchors) {
      const marker = markers.get(anchor.id) ?? before.get(anchor.id) ?? create(anchor)
      markers.set(anchor.id, marker.setLatLng(toLatLng(anchor)).setZIndexOffset((anchor.zIndex ?? 0) * 1000))
    }
    for (const [id, marker] of before) if (!markers.has(id)) marker.remove()
    return new Map([...markers].map(([id, marker]) => [id, marker.getElement()!]))
  }
}

const drawCircle = (circle: MapCircle) =>
  L.circle(toLatLng(circle), {
    radius: circle.radius,
    color: circle.color,
    weight: 2,
    fill: !circle.isOutline,
    fillOpacity: 0.12,
    interactive: false,
  })
