import DOMPurify from 'dompurify'
import { isWebAddress } from '@/utils/routes/web-address'
import { growingText } from './growing-text'

const purifier = DOMPurify()
purifier.setConfig({
  ALLOWED_TAGS:
    'p br h1 h2 h3 h4 h5 h6 ul ol li blockquote pre code hr a img em strong s div table thead tbody tr th td'.split(
      ' ',
    ),
  ALLOWED_ATTR: ['href', 'src', 'alt', 'title', 'start', 'align', 'class', 'tabindex'],
})
purifier.addHook('uponSanitizeAttribute', (_element, attribute) => {
  if (['href', 'src'].includes(attribute.attrName) && !isWebAddress(attribute.attrValue))
    attribute.keepAttr = false
})

/** A reply is outside text: this is the only way in which it becomes HTML. */
export const createRenderer = () => growingText(html => purifier.sanitize(html))
