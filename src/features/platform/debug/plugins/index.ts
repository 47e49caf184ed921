/*
 * Adds the debug plugins to the registry in the order of their tabs, then starts those that
 * capture as things happen; the storage is simply read when asked.
 */
import { debugPluginRegistry } from '../registry'
import { consolePlugin } from './console'
import { requestsPlugin } from './requests'
import { socketsPlugin } from './sockets'
import { storagePlugin } from './storage'

/**
 * Meant to run once: a second call would repeat the tabs and wrap the console's methods again,
 * recording each log twice.
 */
export function register() {
  for (const plugin of [consolePlugin, requestsPlugin, storagePlugin, socketsPlugin])
    debugPluginRegistry.addPlugin(plugin)
  for (const { listen } of [consolePlugin, requestsPlugin, socketsPlugin]) listen()
}
