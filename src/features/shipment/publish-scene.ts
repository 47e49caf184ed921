import { HOME_PAGE, OLD_SHIPMENT_PAGE, PUBLISH_V2_PAGE } from '@/configs/routes'
import { addressBookPage } from '@/features/places/pages'
import { useLeave } from '@/hooks/useLeave'
import { getPages, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import {
  classicBookPage,
  classicGoodsPage,
  classicPlacePage,
  classicVehiclePage,
  goodsInfoPage,
  placePage,
  vehicleModelPage,
  type PublishScene,
  type SceneQuery,
} from './pages'

const NEW_PAGES = {
  address: placePage,
  book: addressBookPage,
  goods: goodsInfoPage,
  vehicle: vehicleModelPage,
}
const CLASSIC_PAGES = {
  address: classicPlacePage,
  book: classicBookPage,
  goods: classicGoodsPage,
  vehicle: classicVehiclePage,
}

/** The pages that edit the parts of each scene's form, and the pages that may hold the form, the uppermost first. */
export const SCENES = {
  professional: { ...NEW_PAGES, forms: [PUBLISH_V2_PAGE] },
  simple: { ...NEW_PAGES, forms: [HOME_PAGE] },
  classic: { ...CLASSIC_PAGES, forms: [OLD_SHIPMENT_PAGE, HOME_PAGE] },
} as const satisfies Record<PublishScene, object>

/** The open page with the form, to which the pages for goods and vehicles return. */
export const formPageOf = (scene: PublishScene) =>
  SCENES[scene].forms.find(path => getPages().some(({ route }) => `/${route}` === path))

/** For the query of a page that is opened from a form. The publish page goes without saying. */
export const inScene = (scene: PublishScene): SceneQuery =>
  scene === 'professional' ? {} : { publishScene: scene }

const isScene = (name: string): name is PublishScene => Object.hasOwn(SCENES, name)

/** The scene that the page was opened for. With an unknown one it closes, and says why. */
export function usePublishScene(): PublishScene | undefined {
  const { route, query } = usePage()
  if (Object.values(CLASSIC_PAGES).some(({ path }) => path === `/${route}`)) return 'classic'
  const scene = query.publishScene || 'professional'
  if (isScene(scene)) return scene
  void useLeave()().then(() => toast.show('发货场景参数异常，请重新进入'))
  return undefined
}
