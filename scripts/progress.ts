/*
 * Prints the course of a Vitest run to the console. The number of files is set when the run
 * starts, and each file that ends raises the count shown against it. Failures are printed at once,
 * while tests that passed after a retry are held back as closures until the run ends, below
 * everything else.
 */
import type { SerializedError } from 'vitest'
import type { Reporter, TestCase, TestModule, TestSpecification } from 'vitest/node'

/** Tells how far a run has come, each failure as it happens, and at the end what needed another try. */
export default class Progress implements Reporter {
  private readonly triedAgain: (() => void)[] = []
  private files = 0
  private finished = 0

  onTestRunStart(files: readonly TestSpecification[]) {
    this.files = files.length
  }

  onTestCaseResult(test: TestCase) {
    const name = `${test.module.relativeModuleId} > ${test.fullName}`
    // A test that passed on a retry can still carry the errors of its earlier tries, which are
    // what gets told later.
    const { state, errors = [] } = test.result()
    if (state === 'failed') tellFailure(`✗ ${name}`, errors)
    else if (test.diagnostic()?.retryCount)
      this.triedAgain.push(() => tellFailure(`↻ passed only at another try: ${name}`, errors))
  }

  onTestModuleEnd(file: TestModule) {
    // An import or a hook has failed.
    const errors = [file, ...file.children.allSuites()].flatMap(suite => suite.errors())
    if (errors.length > 0) tellFailure(`✗ ${file.relativeModuleId}`, errors)
    console.log(`  ${file.ok() ? '✓' : '✗'} ${++this.finished}/${this.files} ${file.relativeModuleId}`)
  }

  onTestRunEnd(_files: unknown, unhandled: readonly SerializedError[]) {
    if (unhandled.length > 0) tellFailure('✗ outside any test', unhandled)
    for (const tell of this.triedAgain) tell()
  }
}

function tellFailure(what: string, errors: readonly SerializedError[]) {
  console.log(`\n${what}`)
  for (const { message, diff, stacks = [] } of errors) {
    const places = stacks.map(({ file, line }) => `    at ${file}:${line}`)
    // Only undefined parts drop out; the empty string stays and leaves a blank line after each
    // error.
    console.log([message, diff, ...places, ''].filter(part => part !== undefined).join('\n'))
  }
}
