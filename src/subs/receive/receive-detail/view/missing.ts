// How this page reads and writes what isn't there.
import { Big } from 'big.js'
import { decimalOf, type FigureForm } from '@/utils/figures'

export const MISSING = '--'
export const OR_MISSING: FigureForm = { missing: MISSING }

/** The settlement sends null or '' for nothing to pay, and leaves out what doesn't apply. */
export const readAmount = (value: unknown) => (value === null || value === '' ? Big(0) : decimalOf(value))
