/*
 * Plain functions that build the tree of elements which `layOut` measures and `drawPoster` paints:
 * nested calls give nested views, and nothing is measured or loaded yet.
 */
import type { PosterCode, PosterImage, PosterText, PosterView } from './types'

// The words that a poster is written in.

export type ViewLook = Omit<PosterView, 'type' | 'views'>
export type TextLook = Omit<PosterText, 'type' | 'text'>

export const column = (look: ViewLook, ...views: PosterView['views']): PosterView => ({
  type: 'view',
  ...look,
  views,
})

/**
 * `isRow` comes last, so that it wins over one in the look.
 */
export const row = (look: ViewLook, ...views: PosterView['views']) =>
  column({ ...look, isRow: true }, ...views)

export const text = (words: string, look: TextLook): PosterText => ({ type: 'text', text: words, ...look })

export const image = (src: string, look: Omit<PosterImage, 'type' | 'src'>): PosterImage => ({
  type: 'image',
  src,
  ...look,
})

export const qrCode = (content: string, width: number): PosterCode => ({
  type: 'qrcode',
  text: content,
  width,
})
