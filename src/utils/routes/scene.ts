/** The fields that a mini-program code carries in its decoded "scene", such as "id=7&from=poster". */
export const parseSceneQuery = (scene = ''): Record<string, string | undefined> =>
  Object.fromEntries(
    scene
      .split('&')
      .map(pair => pair.split('='))
      .filter(([key, value]) => key && value),
  )
