import type { Plugin } from 'vite'

/** What belongs to a subject or a page comes only with the pages that use it. */
const BUSINESS = /[\\/]src[\\/](features|pages|subs)[\\/]/
const MANY_PAGES = 8

/**
 * Puts the controls, parts and helpers that many pages use into one file. Left alone they make a hundred tiny ones, and
 * each file costs a phone some milliseconds, even from its cache.
 */
export const sharedCode = (): Plugin => ({
  name: 'shared-code',
  config: () => ({
    build: {
      rolldownOptions: {
        output: {
          codeSplitting: {
            groups: [
              // First, so that the start keeps its own and doesn't wait for the shared file.
              { name: 'index', tags: ['$initial'] },
              { name: 'shared', test: id => !BUSINESS.test(id), minShareCount: MANY_PAGES },
            ],
          },
        },
      },
    },
  }),
})
