let worn: string[] = []

/** Overrides the tokens of the whole app, the controls' own included, in place of those given before. */
export function setRootVariables(variables: Record<string, string>) {
  const { style } = document.documentElement
  for (const name of worn) style.removeProperty(name)
  for (const [name, value] of Object.entries(variables)) style.setProperty(name, value)
  worn = Object.keys(variables)
}
