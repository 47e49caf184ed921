/*
 * Takes in users' photos and plays the part of reading them. A ticket reserves an entry in the
 * shared store of files and ties a new file id to that entry and to the user's login. Once the
 * bytes are stored, completing the upload returns a text, either the usual one or one queued
 * through the control. Later uses of a photo go through ownPhoto, which checks its owner and its
 * bytes.
 */
import { randomUUID } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'
import type { AssistantFile, UploadTicket, UploadTicketRequest } from '../../../src/api/assistant/files'
import type { AttachmentSuggestions } from '../../../src/api/assistant/suggestions'
import { refuse } from '../../answer'
import { area } from '../../area'
import type { Account } from '../../people/people'
import type { World } from '../../server/world'
import files, { addressOf } from '../pictures/files'
import { identityOf, wrapped, type GatewayRoutes } from './envelope'

/** Nothing is really read: every picture shows this note, but for one that is too small to show anything. */
const DELIVERY_NOTE = '发货单：螺纹钢 32 吨，太仓港三号堆场 至 杭州崇贤钢材库，明天上午装货'
/**
 * Counted in bytes: 2047 gives an empty text, 2048 the note.
 */
const SMALLEST_WITH_TEXT = 2048
const READING_TIME = 600

const photos = area({
  seed: () => ({
    tickets: new Map<string, { loginId: string; key: string }>(),
    readings: [] as Record<string, string>[],
  }),
})

/** What is read in the next photo: /control/photo?text=磅单, ?text= for nothing, ?error=图片模糊, ?status=FAILED. */
photos.control('photo', ({ state, query }) => void state.readings.push(query))

export default photos

/**
 * An unknown id and another user's file get the same refusal, so the answer doesn't tell whether
 * the file exists.
 */
function ownPhoto(world: World, user: Account, fileId: string) {
  const ticket = world.of(photos).tickets.get(fileId)
  if (ticket?.loginId !== user.loginId) return refuse('文件不存在')
  // The ticket route stores this entry before it adds the ticket, so a ticket found here has one.
  // Until the upload it holds no bytes.
  const { bytes, fileName, contentType } = world.of(files).stored.get(ticket.key)!
  if (!bytes) return refuse('文件尚未上传')
  return {
    fileId,
    name: fileName,
    mimeType: contentType,
    size: bytes.length,
    previewUrl: addressOf(world.outsideUrl, ticket.key),
  }
}

export const photoAddress = (world: World, user: Account, fileId: string) =>
  ownPhoto(world, user, fileId).previewUrl

export const photoRoutes: GatewayRoutes = (app, world) => {
  app.post('/files/upload-tickets', async ({ req, json, var: { user } }) => {
    const { companyId, fileName, mimeType } = await req.json<UploadTicketRequest>()
    // For a user without a company the right side is undefined, which only a request that leaves
    // companyId out can equal.
    if (companyId !== identityOf(user).companyId) refuse('用户身份与登录不符')
    const fileId = `file_${randomUUID()}`
    // The new id in the key keeps two uploads with the same file name apart.
    const key = `assistant/${fileId}/${fileName}`
    world.of(files).stored.set(key, { fileName, contentType: mimeType })
    world.of(photos).tickets.set(fileId, { loginId: user.loginId, key })
    return json(wrapped<UploadTicket>({ fileId, uploadUrl: addressOf(world.outsideUrl, key) }))
  })

  app.post('/files/:id/complete', async ({ req, json, var: { user } }) => {
    const photo = ownPhoto(world, user, req.param('id'))
    const usual = photo.size < SMALLEST_WITH_TEXT ? '' : DELIVERY_NOTE
    // Each completed photo uses up the oldest queued reading. The defaults replace only what is
    // missing, so a queued empty text stays empty and does not turn into the note. Taking it
    // before the wait gives simultaneous uploads their readings in order of arrival.
    const { text = usual, error, status = 'READY' } = world.of(photos).readings.shift() ?? {}
    await wait(READING_TIME)
    return json(wrapped<AssistantFile>({ ...photo, status, extractedText: text, recognitionError: error }))
  })

  app.get('/files/:id/preview-url', ({ req, json, var: { user } }) =>
    json(wrapped({ previewUrl: photoAddress(world, user, req.param('id')) })),
  )

  app.post('/suggestions/attachment', async ({ req, json, var: { user } }) => {
    const { fileIds } = await req.json<{ fileIds: string[] }>()
    // Called only for its refusals: one file that is unknown, foreign or not uploaded refuses the
    // whole request.
    for (const fileId of fileIds) ownPhoto(world, user, fileId)
    // The first one's message contains 发货, which makes PHOTO_QUESTION offer the text for
    // confirmation. The second lacks it and gets the text quoted.
    const questions = [
      { questionId: 'photo_ship', text: '按这张单子发货', action: { message: '按图片里的内容帮我发货' } },
      { questionId: 'photo_read', text: '图片里写了什么？' },
    ]
    const suggestions: AttachmentSuggestions = {
      impressionId: randomUUID(),
      docType: 'DELIVERY_NOTE',
      docLabel: '发货单',
      questions,
    }
    return json<object>(wrapped(suggestions))
  })
}
