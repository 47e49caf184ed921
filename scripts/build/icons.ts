// The app's icons are Tabler's (https://tabler.io/icons), drawn as SVG: no icon font is loaded.
import { icons as tabler } from '@iconify-json/tabler'
import type { Plugin } from 'vite'

const MODULE = '~icons/'
const VANT_SHEET = '/vant/es/icon/index.css'

/** The icons that Vant's controls ask for by name, and what is drawn for each. A name that isn't here draws nothing. */
const VANT_ICONS = {
  arrow: 'chevron-right',
  'arrow-left': 'chevron-left',
  'arrow-up': 'chevron-up',
  'arrow-down': 'chevron-down',
  success: 'check',
  checked: 'circle-check-filled',
  minus: 'minus',
  cross: 'x',
  close: 'circle-x',
  clear: 'circle-x-filled',
  fail: 'exclamation-mark',
  'warning-o': 'alert-circle',
  'volume-o': 'volume',
  search: 'search',
  photo: 'photo',
  'photo-fail': 'photo-off',
  photograph: 'camera',
  description: 'file-text',
  star: 'star-filled',
  'star-o': 'star',
}

function shapesOf(name: string) {
  const icon = tabler.icons[name]
  if (!icon) throw new Error(`Tabler has no icon "${name}"`)
  return icon.body
}

const iconComponent = (name: string) => `
import { h } from 'vue'
export default attributes => h('svg', {
  ...attributes, class: 'svg-icon', viewBox: '0 0 24 24', width: '1em', height: '1em', 'aria-hidden': 'true',
  innerHTML: ${JSON.stringify(shapesOf(name))},
})`

function maskOf(name: string) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24">${shapesOf(name)}</svg>`
  return `url("data:image/svg+xml,${svg.replaceAll('"', "'").replace(/[<>#]/g, encodeURIComponent)}")`
}

const vantSheet = () => `
.van-icon { position: relative; display: inline-block; font-style: normal; line-height: 1 }
.van-icon::before {
  display: inline-block; width: 1em; height: 1em; vertical-align: -0.125em;
  background: currentcolor; mask: var(--icon) center / contain no-repeat;
}
.van-icon__image { display: block; width: 1em; height: 1em; object-fit: contain }
${Object.entries(VANT_ICONS)
  .map(([vantName, name]) => `.van-icon-${vantName}::before { content: ''; --icon: ${maskOf(name)} }`)
  .join('\n')}`

/** Serves each icon as the component `~icons/map-pin`, and gives Vant masks in place of its font. */
export const icons = (): Plugin => ({
  name: 'icons',
  enforce: 'pre',
  resolveId: id => (id.startsWith(MODULE) ? `\0${id}` : undefined),
  load(id) {
    if (id.startsWith(`\0${MODULE}`)) return iconComponent(id.slice(MODULE.length + 1))
    if (id.split('?')[0].endsWith(VANT_SHEET)) return vantSheet()
  },
})

const tagOf = (name: string) =>
  `icon-${name}`.replace(/(?:^|-)(.)/g, (_, first: string) => first.toUpperCase())
const nameByTag = new Map(Object.keys(tabler.icons).map(name => [tagOf(name), name]))

/** Lets a template write <IconMapPin /> without an import. */
export function resolveIconTag(tag: string) {
  if (!/^Icon[A-Z\d]/.test(tag)) return
  const name = nameByTag.get(tag)
  if (!name) throw new Error(`Tabler has no icon for <${tag}>`)
  return MODULE + name
}
