import { defineConfig } from 'vitest/config'

/** Walks through the built app in a browser. */
export default defineConfig({
  test: {
    include: ['tests/**/*.test.ts'],
    environment: 'node',
    globalSetup: 'tests/browser.ts',
    // Far longer than a step may take (scripts/phone.ts), so that a failure names its step.
    testTimeout: 150_000,
    hookTimeout: 60_000,
    // There every core is taken, and a carousel doesn't wait for a slow tap. A real fault fails each try.
    retry: process.env.CI ? 2 : 0,
    expect: { poll: { timeout: 20_000 } },
  },
})
