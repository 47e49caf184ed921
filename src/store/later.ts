/**
 * Doors to capabilities that are still to be built. Each is called where the finished one will be, and does
 * nothing. Whoever builds one moves it to a file of its own.
 */

export const checkAppVersion = () => {}
