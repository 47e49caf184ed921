/** One tab of the debug panel, with the store behind it. */
export interface DebugPlugin<Data = unknown, Store = unknown> {
  /** The tab's title. */
  NAME: string
  /** The view that draws it. */
  componentsName: string
  /** Read at each opening, and after each change that the view tells of. */
  getData?: () => Data | Promise<Data>
  DATA: Store
}

/** What each view is given. */
export interface ViewProps<Plugin, Row> {
  livingExample: Plugin
  data: Row[]
  /** To be called after a change; resolves when the new data has come. */
  onDataChange: () => Promise<void>
}

export const debugPluginRegistry = {
  /** In the order of their tabs. */
  information: [] as DebugPlugin[],
  addPlugin(plugin: DebugPlugin) {
    this.information.push(plugin)
  },
  clearAll() {
    this.information = []
  },
  getPlugin(name: string) {
    return this.information.find(({ NAME }) => NAME === name)
  },
}
