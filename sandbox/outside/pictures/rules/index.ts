import { banners } from './banners'
import { campaigns } from './campaigns'
import { controls } from './controls'
import { maps } from './maps'
import { menus } from './menus'
import { pages } from './pages'
import { tabs } from './tabs'
import { things } from './things'

/** The first rule that fits wins, so the special ones stand before the general ones. */
export const rules = [tabs, banners, maps, pages, campaigns, things, menus, controls]
  .flat()
  .map(([path, drawing]) => ({ fits: new RegExp(`(^|/)(${path})$`), drawing }))
