import { defineAsyncComponent, type AsyncComponentLoader, type Component } from 'vue'

/** A component whose code comes when it is first drawn. Without a network it is asked for until it comes. */
export const lazyPart = <Part extends Component>(loader: AsyncComponentLoader<Part>) =>
  defineAsyncComponent({ loader, onError: (_error, retry) => void setTimeout(retry, 1000) })
