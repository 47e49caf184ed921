/*
 * Opens the pages at places 2, 5, 8 and so on.
 */
import { openEveryThirdPage } from './every-page'

openEveryThirdPage(2)
