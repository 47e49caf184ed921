/**
 * Doors to capabilities that are still to be built. Each is called where the finished one will be, and does
 * nothing. Whoever builds one moves it to a file of its own.
 */

export const push = {
  init: async () => {},
  /** Ties this phone's push id to the current user. */
  bindClientId: async (_options: { force: boolean }) => {},
  /** The next binding belongs to another account. */
  prepareAccountSwitch: () => {},
  clearBindOnLogout: () => {},
  onAppForeground: () => {},
}

export const checkAppVersion = () => {}
