import type { Drawing } from '../look'

/** The end of a picture's path, without its ending, as a regular expression, and what to draw for it. */
export type Rule = [path: string, drawing: Drawing]
