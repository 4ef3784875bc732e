import { workUploadFields as fields } from '@contract/wire/workUpload'
import type { UploadedFile } from '@contract/records/work'
import { noAnswer, problemOf, type Problem } from '@/domain/loading/problem'
import { apiTable } from '@/domain/server/apiTable'
import { sendFile } from '@/domain/uploads/sendFile'
import { getStorage } from '@/platform/storage'

/** A picture or film of a work. */
export interface WorkFile {
  /** Shows it. */
  url: string
  /** Names it in the form, once the server has it. */
  path: string
  /** Why the server has not got it. */
  problem?: Problem
}

interface UploadOptions {
  isFilm?: boolean
  onUploaded?: (uploaded: UploadedFile) => void
}

/** Tries to send the file, also once more. The reply belongs to it wherever it stands by then. */
export async function upload(file: WorkFile, { isFilm = false, onUploaded }: UploadOptions = {}) {
  file.problem = undefined
  const reply = await sendFile(apiTable.health.upload_file, {
    name: fields.file,
    file: file.url,
    formData: { [fields.isFilm]: isFilm ? 1 : 0 },
    header: { token: getStorage<string>('ACCESS_TOKEN') },
  })
  const uploaded = reply?.code === 0 ? reply.data?.[0] : undefined
  if (uploaded?.file_path) {
    file.path = uploaded.file_path
    onUploaded?.(uploaded)
  } else {
    const { kind, reason } = problemOf(reply) ?? noAnswer
    file.problem = { kind, reason: reason || '上传失败，请重试' }
  }
}

export const isOnItsWay = ({ path, problem }: WorkFile) => !path && !problem

/** What the server has refused it would refuse again. */
export const mayArriveNow = ({ problem }: WorkFile) => !!problem && problem.kind !== 'refused'

export const hasArrived = ({ path }: WorkFile) => !!path
