import { defineConfig } from 'vitest/config'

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
    expect: { poll: { timeout: 20_000 } },
  },
})
