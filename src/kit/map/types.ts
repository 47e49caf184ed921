export interface Coordinate {
  latitude: number
  longitude: number
}

/** A spot that moves with the map, for the app to draw on. */
export interface MapAnchor extends Coordinate {
  id: number
  /** Of two that overlap the higher one shows; else the southern one. */
  zIndex?: number
}

export interface MapLine {
  points: Coordinate[]
  color: string
  /** In px. */
  width: number
  /** Of the white edge on either side, in px. */
  borderWidth?: number
  /** They point from its first point to its last. */
  hasArrows?: boolean
}

export interface MapCircle extends Coordinate {
  /** In m. */
  radius: number
  color: string
  isOutline?: boolean
}

/** What stays free around fitted points, in px. */
export type MapMargins = [top: number, right: number, bottom: number, left: number]

/** In px from the map's upper left corner. */
export interface ScreenPlace {
  x: number
  y: number
  /** In sight, or a short drag away. */
  isNear: boolean
}

export interface MapOptions {
  /** Address of a tile, with {z}, {x} and {y}. */
  tiles: string
  /** Zooming leaves the centre where it is, whatever the fingers point at. */
  holdsCenter: boolean
  /** The user has begun to move the map. */
  onDrag: () => void
  /** The map has come to rest. */
  onRest: (view: { center: Coordinate; zoom: number; byUser: boolean }) => void
  onAnchorTap: (id: number) => void
}

export interface PhoneMap {
  moveTo: (center: Coordinate, zoom: number) => void
  /** It comes to rest as after a move of the user's. */
  glideTo: (center: Coordinate, zoom: number) => void
  fit: (points: Coordinate[], margins: MapMargins, maxZoom: number) => void
  zoomBy: (steps: number) => void
  placeOf: (point: Coordinate) => ScreenPlace
  /** Gives the element of each anchor by its id; an anchor keeps its element while it moves. */
  setAnchors: (anchors: MapAnchor[]) => Map<number, HTMLElement>
  setShapes: (lines: MapLine[], circles: MapCircle[]) => void
  destroy: () => void
}
