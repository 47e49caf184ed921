import { defineAsyncComponent, type AsyncComponentLoader, type Component } from 'vue'
import { askUntil } from './ask-until'

/** For code that loads in the background: a failure isn't told, but tried again. */
export const importUntilItComes = <Module>(load: () => Promise<Module>) =>
  askUntil(() => load().catch(() => undefined)) as Promise<Module>

/** A component whose code comes when it is first drawn. Without a network it is asked for until it comes. */
export const lazyPart = <Part extends Component>(loader: AsyncComponentLoader<Part>, meanwhile?: Component) =>
  defineAsyncComponent({ loader: () => importUntilItComes(loader), loadingComponent: meanwhile, delay: 0 })
