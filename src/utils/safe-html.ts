import DOMPurify from 'dompurify'

const TAGS =
  'p br h1 h2 h3 h4 h5 h6 ul ol li blockquote pre code hr a img em strong b i u s span div table thead tbody tr th td'
const ATTRIBUTES = 'href src alt title start align class tabindex style'
const ADDRESS = /^(https?:|mailto:|tel:|[/#])/i
/** What these may hold. Another class would bring the app's own styles. */
const VALUES = new Map([
  ['href', ADDRESS],
  ['src', ADDRESS],
  ['class', /^xh-table-scroll$/],
])
/** None of these loads anything, or covers the app. */
const STYLES = ['color', 'background-color', 'text-align', 'font-size', 'font-weight']

const harmlessStyles = (style: CSSStyleDeclaration) =>
  STYLES.map(name => [name, style.getPropertyValue(name)])
    .filter(([, value]) => value)
    .map(declaration => declaration.join(':'))
    .join(';')

const purifier = DOMPurify()
purifier.setConfig({ ALLOWED_TAGS: TAGS.split(' '), ALLOWED_ATTR: ATTRIBUTES.split(' ') })
purifier.addHook('uponSanitizeAttribute', (element, attribute) => {
  if (attribute.attrName === 'style') {
    attribute.attrValue = harmlessStyles((element as HTMLElement).style)
    attribute.keepAttr = attribute.attrValue !== ''
  } else attribute.keepAttr = VALUES.get(attribute.attrName)?.test(attribute.attrValue) ?? true
})

/** The only way in which outside text becomes HTML: nothing in it runs, and it can't change the app around it. */
export const safeHtml = (html: string) => purifier.sanitize(html)
