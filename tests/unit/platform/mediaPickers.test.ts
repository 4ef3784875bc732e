/*
 * Sets up a simulated phone whose album and camera yield nothing, then asks both pickers for a
 * file, so each row ends in a rejection and only the reason differs.
 */
import { beforeEach, expect, test } from 'vitest'
import { chooseImage, chooseVideo } from '@/platform/media'
import { phone, type PermissionState } from '@/platform/simulator/phone'

beforeEach(() => {
  phone.answers = { pictures: [], film: '' }
})

// A refused album fails the call only if the album is among the sources: ['album', 'camera'] gives
// 'No Permission' although the camera is granted, while ['camera'] alone gets as far as the empty
// answer and ends in 'cancel'.
test.each<[string, ('album' | 'camera')[], Record<string, PermissionState>, string]>([
  ['a closed album', ['album', 'camera'], { photos: 'refusedForGood', camera: 'granted' }, 'No Permission'],
  ['a closed album, which a camera does without', ['camera'], { photos: 'refusedForGood', camera: 'granted' }, 'cancel'],
  ['a closed camera', ['camera'], { photos: 'granted', camera: 'refusedForGood' }, 'No Permission'],
  ['a person who picks nothing', ['album'], { photos: 'granted' }, 'cancel'],
])('pickers tell of %s', async (_, source, permissions, reason) => {
  phone.permissions = permissions
  await expect(chooseImage({ source })).rejects.toMatchObject({ errMsg: `chooseImage:fail ${reason}` })
  await expect(chooseVideo({ source })).rejects.toMatchObject({ errMsg: `chooseVideo:fail ${reason}` })
})
