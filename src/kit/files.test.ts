/*
 * Plays the user's part in the browser's file chooser: `choose` starts a choice, finds the hidden
 * input in the document, gives it files and sends the event that ends the wait.
 */
import { afterEach, expect, test } from 'vitest'
import { chooseImages, readFile, type ImageChoice } from './files'

afterEach(() => document.querySelectorAll('input').forEach(input => input.remove()))

/** Answers the browser's own chooser. */
function choose(choice: ImageChoice, files: File[], event: 'change' | 'cancel' = 'change') {
  const chosen = chooseImages(choice)
  // Already in the document: `chooseImages` runs without a pause until it waits for the event.
  const input = document.querySelector('input')!
  // An input takes no plain array as its `files`, so an own property hides the browser's.
  Object.defineProperty(input, 'files', { value: files })
  input.dispatchEvent(new Event(event))
  return { chosen, input }
}

const pictures = ['a.png', 'b.png', 'c.png'].map(name => new File([name], name, { type: 'image/png' }))

test('pictures come from the camera, each with its name, size and type', async () => {
  const { chosen, input } = choose({ count: 2, source: 'camera' }, pictures)
  // Each file's content is its own name, such as "a.png": 5 bytes.
  expect(await chosen).toMatchObject(pictures.map(({ name }) => ({ name, size: 5, type: 'image/png' })))
  expect(input.multiple).toBe(true)
  expect(input.getAttribute('capture')).toBe('environment')
  expect(document.querySelector('input')).toBeNull()
})

test.each(['cancel', 'change'] as const)('no picture, told by "%s", is a cancelled choice', async event => {
  await expect(choose({}, [], event).chosen).rejects.toThrow('cancel')
})

test('a missing file is told in words', async () => {
  await expect(readFile('blob:nothing')).rejects.toThrow('读取文件失败')
})
