/*
 * Uploads pictures through `sendFile` while a loading notice shows. Both exported functions use
 * one helper that builds the form and wraps the request in `answerToTap`.
 */
import type { ReplyOf } from '@contract/api/endpoint'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { hideLoading, showLoading } from '@/platform/loading'
import { sendFile } from './sendFile'

type UploadReply = ReplyOf<typeof apiTable.default.upload_image>

const title = '上传中...'

/** Sends the pictures side by side; `onReply` hears of each one that arrived. */
export async function manyUploadImage(
  paths: string[],
  source: string | number,
  onReply: (reply: UploadReply, path: string) => void,
) {
  // `uploadPhotos` passes an empty list when each photo already has its url; no notice should
  // flash up then.
  if (!paths.length) return
  showLoading({ title })
  const uploads = paths.map(async (path) => {
    const reply = await upload(path, source, { Accept: 'application/json' })
    // A refusal by the server is a reply too, so `onReply` has to look at the code itself.
    if (reply) onReply(reply, path)
  })
  await uploads.at(-1)
  hideLoading()
  // Callers read what `onReply` has written, so this must not resolve before every upload has
  // settled.
  await Promise.all(uploads)
}

/** Undefined when the picture did not arrive. */
export async function UploadImage(path: string, source: string | number) {
  showLoading({ title })
  const reply = await upload(path, source)
  setTimeout(hideLoading, 250)
  return reply
}

const upload = (path: string, source: string | number, header?: Record<string, string>) =>
  answerToTap(
    sendFile(apiTable.default.upload_image, {
      name: 'image',
      file: path,
      formData: { method: 'images.upload', upfile: path, source },
      header,
    }),
  )
