/*
 * Joins the growing renderer to the sanitiser, which each piece of HTML passes through.
 */
import { safeHtml } from '@/utils/safe-html'
import { growingText } from './growing-text'

export const createRenderer = () => growingText(safeHtml)
