/*
 * Turns loosely typed place data into a point that the preview pages can show, and builds the
 * short texts that go with it.
 */
import type { Coordinate } from '@/kit/map'
import { toValidCoordinate } from '@/utils/coordinates'
import { asText, truncateText } from '@/utils/text'

/** A place as the preview pages get it. */
export interface PreviewPoint extends Coordinate {
  shortName: string
  detail: string
  regionText: string
}

/** Nothing for a point that can't be put on a map. */
export function normalizePreviewPoint(given?: { [Field in keyof PreviewPoint]?: unknown }):
  PreviewPoint | undefined {
  const coordinate = toValidCoordinate(given?.latitude, given?.longitude)
  if (!given || !coordinate) return undefined
  const { shortName, detail, regionText } = given
  return {
    ...coordinate,
    shortName: asText(shortName),
    detail: asText(detail),
    regionText: asText(regionText),
  }
}

/**
 * Empty parts are left out, so no dash stands at an end or doubled.
 */
const joined = (...parts: string[]) => parts.filter(Boolean).join('-')

/**
 * Region and detail follow each other without a dash: "仓库", "江苏省" and "1号" give "仓库-江苏省1号".
 */
export const addressPreviewLabel = ({ shortName, regionText, detail }: PreviewPoint) =>
  truncateText(joined(shortName, regionText + detail) || '地址预览', 20)

export const routePointTitle = ({ shortName, regionText }: PreviewPoint) =>
  joined(shortName, regionText) || '-'
