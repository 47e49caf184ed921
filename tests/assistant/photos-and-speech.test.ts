/*
 * Checks the two other ways to ask, photos and speech, against what really leaves the browser or
 * comes back to it. Photos pass through the file chooser, and are read before they can be sent.
 * Speech comes from a generated tone in place of a microphone, and the recorded socket frames are
 * measured to show that the same tone was sent.
 */
import { expect, test } from 'vitest'
import { control } from '../app'
import { makePhoto } from '../pictures/photos'
import { CHAT_PAGE, openChat } from './chat'

test('photos of one name are read, removed and sent each by itself', async () => {
  const { page, replies, tap, see, answered, open, reload } = await openChat()
  // The chooser is awaited before the taps that open it, or its event could be missed. `agree`
  // steps in between for the first photo, when consent is asked for.
  async function attach(files: string[], agree = async () => {}) {
    const chooser = page.waitForEvent('filechooser')
    await tap('添加图片')
    await tap('相册')
    await agree()
    await (await chooser).setFiles(files)
  }

  await control('photo?text=')
  await attach([await makePhoto(page)], () => tap('同意'))
  await see('「IMG_0042.jpg」未识别到文字，请重试')
  await tap('发送')
  expect(await replies.count()).toBe(0)
  await tap('删除图片1')

  // The question is tapped while the gateway still reads.
  await control('fail?path=/complete&delay=2500&times=2')
  await attach([await makePhoto(page), await makePhoto(page)])
  await see('图片里写了什么？')
  await tap('删除图片1')
  await tap('图片里写了什么？')
  await see('我从 1 张图片里读到：')
  await answered()
  expect(await page.getByRole('group', { name: '附件' }).count()).toBe(0)

  await reload()
  await page.locator('[data-route]').first().waitFor()
  await open(CHAT_PAGE)
  await expect
    .poll(() =>
      page
        .locator('img[src*="/storage/assistant/"]')
        .evaluate((image: HTMLImageElement) => image.naturalWidth),
    )
    .toBe(800)
})

const PITCH = 400

/** A headless browser has no microphone. */
function humIntoMicrophone(frequency: number) {
  // This function runs inside the page and can't see the constants of the test, so the frequency
  // has to come in as an argument.
  navigator.mediaDevices.getUserMedia = async () => {
    const context = new AudioContext()
    const hum = new OscillatorNode(context, { frequency })
    const microphone = context.createMediaStreamDestination()
    hum.connect(microphone)
    hum.start()
    return microphone.stream
  }
}

/** Of 16-bit samples, by the usual distance between their rises through zero. */
function pitchOf(pcm: Buffer, sampleRate: number) {
  const samples = Array.from({ length: pcm.length / 2 }, (_, index) => pcm.readInt16LE(index * 2))
  // The first sample never counts as a rise, because the one before it is undefined and that
  // comparison is false.
  const rises = samples.flatMap((sample, index) => (sample > 0 && samples[index - 1] <= 0 ? [index] : []))
  const periods = rises.slice(1).map((rise, index) => rise - rises[index])
  // The median ignores odd distances, as at a cut in the sound. At 16000 samples a second, 400 Hz
  // rises every 40 samples, and 16000 / 40 gives 400 again.
  return sampleRate / periods.sort((one, other) => one - other)[periods.length >> 1]
}

test('what is said while the button is held is sent, unless the finger has moved up', async () => {
  const { page, replies, tap, see } = await openChat()
  await page.context().grantPermissions(['microphone'])
  await page.evaluate(humIntoMicrophone, PITCH)
  const sent: (string | Buffer)[] = []
  page.on('websocket', socket => socket.on('framesent', ({ payload }) => sent.push(payload)))
  const button = page.getByRole('button', { name: '按住说话' })
  async function hold() {
    await button.hover()
    await page.mouse.down()
    await see('松手发送，上移取消')
  }

  await tap('语音输入')
  // The first tap on the button only brings up the question for consent; holding it works after
  // that.
  await button.tap()
  await tap('同意')

  await hold()
  await page.mouse.move(150, 500)
  await see('松手取消发送')
  await page.mouse.up()

  await hold()
  await page.waitForTimeout(1500)
  await page.mouse.up()
  await replies.getByRole('tab', { name: '全部' }).waitFor()
  await see('帮我查最近的货源')

  // The listener has heard both holds, so the two text frames are the total for the cancelled one
  // and the sent one.
  expect(sent.filter(frame => typeof frame === 'string')).toHaveLength(2)
  const audio = Buffer.concat(sent.filter(frame => typeof frame !== 'string'))
  expect(pitchOf(audio, 16_000)).toBe(PITCH)
})
