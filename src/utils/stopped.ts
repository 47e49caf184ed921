/** Ends a flow from however deep, without another word: the user has been told, has said no, or has left. */
export class Stopped extends Error {
  override name = 'Stopped'
}
