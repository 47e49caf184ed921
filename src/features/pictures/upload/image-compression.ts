/*
 * Shrinks a picture file by redrawing it repeatedly until it meets a byte limit. Every attempt
 * starts from the original file, so losses don't add up, and the attempt before it is released.
 * The last one is returned even if it is still too large.
 */
import { getFileSize, getImageSize, redrawImage, releaseFile } from '@/kit/files'

const COMPRESS_DEFAULTS = {
  /** Of 1,000,000 bytes. */
  maxSizeMB: 1,
  initQuality: 0.9,
  initMaxWidth: 2000,
  initMaxHeight: 2000,
  minQuality: 0.3,
  minWidth: 400,
} as const

export type CompressOptions = Partial<
  Record<'maxSizeMB' | 'initQuality' | 'initMaxWidth' | 'initMaxHeight', number>
>

export interface CompressedImage {
  /**
   * The input's own path if nothing was redrawn; otherwise a new file, which the caller has to
   * release.
   */
  path: string
  /** In bytes. */
  beforeSize: number
  afterSize: number
}

/** Lowers the quality, then the size, until the image is small enough or there is nothing left to lower. */
export async function compressImage(path: string, options: CompressOptions = {}): Promise<CompressedImage> {
  const { maxSizeMB, initQuality, initMaxWidth, initMaxHeight, minQuality, minWidth } = {
    ...COMPRESS_DEFAULTS,
    ...options,
  }
  const limit = maxSizeMB * 1_000_000
  const beforeSize = await getFileSize(path)
  const result = { path, beforeSize, afterSize: beforeSize }
  if (beforeSize <= limit) return result

  const image = await getImageSize(path)
  let width = Math.min(initMaxWidth, image.width)
  let height = Math.min(initMaxHeight, image.height)
  let quality = Math.round(initQuality * 100)

  // `width` is the bound, not the drawn width: a 1000×4000 picture is drawn 500 wide while `width`
  // is 1000.
  while (result.afterSize > limit && quality >= minQuality * 100 && width >= minWidth) {
    const attempt = await redrawImage(path, { ...fit(image, width, height), quality })
    if (result.path !== path) releaseFile(result.path)
    result.path = attempt
    result.afterSize = await getFileSize(attempt)

    // By default 90, 75, 60, 55, 50; from there the quality stays and the bounds lose a tenth per
    // round.
    if (quality > 70) quality -= 15
    else if (quality > 50) quality -= 5
    else {
      width = Math.floor((width * 9) / 10)
      height = Math.floor((height * 9) / 10)
    }
  }
  return result
}

/** The image's proportions inside these bounds, in whole pixels. */
function fit(image: { width: number; height: number }, width: number, height: number) {
  // Cross-multiplied to compare proportions: 3000×1000 within 2000×1000 gives 3,000,000 >
  // 2,000,000, so the width decides and the result is 2000×666.
  return image.width * height > image.height * width
    ? { width, height: Math.floor((image.height * width) / image.width) }
    : { width: Math.floor((image.width * height) / image.height), height }
}
