import DOMPurify from 'dompurify'
import { isWebAddress } from './routes/web-address'

const TAGS =
  'p br h1 h2 h3 h4 h5 h6 ul ol li blockquote pre code hr a img em strong b i u s span div table thead tbody tr th td'

const purifier = DOMPurify()
purifier.setConfig({
  ALLOWED_TAGS: TAGS.split(' '),
  ALLOWED_ATTR: ['href', 'src', 'alt', 'title', 'start', 'align', 'class', 'tabindex'],
})
purifier.addHook('uponSanitizeAttribute', (_element, attribute) => {
  if (['href', 'src'].includes(attribute.attrName) && !isWebAddress(attribute.attrValue))
    attribute.keepAttr = false
})

/** The only way in which outside text becomes HTML: nothing in it runs, and it points to web addresses only. */
export const safeHtml = (html: string) => purifier.sanitize(html)
