import { defineConfig } from 'vitest/config'
import { FAULTS } from './faults.ts'

/** Walks through the built app in a browser. */
export default defineConfig({
  test: {
    include: ['tests/**/*.test.ts'],
    environment: 'node',
    globalSetup: 'tests/browser.ts',
    setupFiles: 'tests/each-file.ts',
    // The sandbox's code is loaded once for many files. Its state isn't shared: each file starts its own.
    isolate: false,
    // Far longer than a step may take (scripts/phone.ts), so that a failure names its step.
    testTimeout: 150_000,
    hookTimeout: 60_000,
    // A busy machine may miss a step, or the moment that a slide stands still. The run names each such walk, with what
    // went wrong. A fault of the page is no chance. This must be a pattern: Vitest silently drops a function.
    retry: { count: 2, condition: new RegExp(`^(?!${FAULTS})`) },
    expect: { poll: { timeout: 20_000 } },
  },
})
