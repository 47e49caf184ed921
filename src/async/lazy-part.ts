import { defineAsyncComponent, type AsyncComponentLoader, type Component } from 'vue'

const PAUSE = 1000

/** For code that nobody is waiting for, so that nobody could be told of a failure. */
export async function importUntilItComes<Module>(load: () => Promise<Module>): Promise<Module> {
  for (;;) {
    try {
      return await load()
    } catch {
      await new Promise(resolve => setTimeout(resolve, PAUSE))
    }
  }
}

/** A component whose code comes when it is first drawn. Without a network it is asked for until it comes. */
export const lazyPart = <Part extends Component>(loader: AsyncComponentLoader<Part>, meanwhile?: Component) =>
  defineAsyncComponent({ loader: () => importUntilItComes(loader), loadingComponent: meanwhile, delay: 0 })
