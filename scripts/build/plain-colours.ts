import type { CSSOptions } from 'vite'

type PostcssPlugin = NonNullable<Exclude<CSSOptions['postcss'], string | undefined>['plugins']>[number]

const MIX = /color-mix\(in srgb, (\S+) (\d+)%, ([\w-]+(?:\(.*?\))?)\)/g

/** A browser from before 2023 can't mix colours, and would show none at all: it gets the one that prevails. */
export const plainColours: PostcssPlugin = {
  postcssPlugin: 'plain-colours',
  Once(root, { AtRule }) {
    root.walkRules(rule => {
      // The copy is walked over, too: with a mix that stays in it, there would be no end.
      if (rule.toString().search(MIX) < 0) return
      const plain = rule.clone()
      plain.walkDecls(declaration => {
        declaration.value = declaration.value.replace(
          MIX,
          (_, colour: string, share: string, ground: string) => (Number(share) < 50 ? ground : colour),
        )
      })
      const params = 'not (color: color-mix(in srgb, red, red))'
      rule.after(new AtRule({ name: 'supports', params, nodes: [plain] }))
    })
  },
}
