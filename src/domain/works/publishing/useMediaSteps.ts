/*
 * Lets the author pick pictures, a film or a cover from the album and uploads them straight away.
 * The permission flow runs the picker; the picked files go into the draft first and are then sent,
 * so the draft shows them while they travel. Files are passed on as read back from the reactive
 * draft, because changes to the plain objects would go unnoticed.
 */
import { fromAlbum } from '@/domain/permissions/fromAlbum'
import { permissionPromptFlow } from '@/domain/permissions/permissionPromptFlow'
import { clickLogin } from '@/domain/session/loginGuard'
import { chooseImage, chooseVideo } from '@/platform/media'
import { navigateBack, onShow } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { isUntouched, MOST_PICTURES, type WorkDraft } from './workDraft'
import { mayArriveNow, upload, type WorkFile } from './workFile'

/** Picks what a work shows, and sends each file as soon as it is picked. `draft` is reactive. */
export function useMediaSteps(draft: WorkDraft, kind: 'picture' | 'video') {
  const purpose = kind === 'picture' ? '分享照片、保存照片' : '分享视频、保存视频'
  const album = permissionPromptFlow({
    kind: 'STORAGE',
    counter: 'refreshFlagByPb',
    texts: {
      popInfos: { title: '存储权限使用说明', content: `为了帮您实现${purpose}等功能` },
      type: 'file',
      permissionTip: '相册',
    },
    operation: kind === 'picture' ? choosePictures : chooseFilm,
    readingTime: 0,
    // Leaves the page only if the draft is still untouched; otherwise a refusal would throw work
    // away.
    onCancel: () => isUntouched(draft) && void navigateBack(),
  })
  onShow(album.recheck)
  // The login may have ended while they were on their way.
  onShow(() => {
    for (const file of [...draft.imgList, draft.film]) if (file && mayArriveNow(file)) void send(file)
  })

  async function choosePictures() {
    const count = MOST_PICTURES - draft.imgList.length
    const paths = (await fromAlbum(() => chooseImage({ count, source: ['album'] }))) ?? []
    // Measured again after the picker, as the list may have changed while it was open.
    const before = draft.imgList.length
    draft.imgList.push(...paths.map((url): WorkFile => ({ url, path: '' })))
    for (const picture of draft.imgList.slice(before)) void send(picture)
  }

  async function chooseFilm() {
    const film = await fromAlbum(() => chooseVideo({ source: ['album'] }))
    if (!film) return
    draft.type = 'video'
    draft.film = { url: film.path, path: '' }
    draft.isWide = film.width > film.height
    void send(draft.film)
  }

  function send(file: WorkFile) {
    // Tells the film by identity, so it has to be in the draft before send is called.
    if (file !== draft.film) return upload(file)
    return upload(file, {
      isFilm: true,
      onUploaded({ video_first_url: url, video_first_path: path }) {
        // A film that was removed or replaced during its upload must not leave its first frame on
        // the newer one.
        if (draft.film === file) draft.firstFrame = { url, path }
      },
    })
  }

  function removeFilm() {
    // The first frame and the chosen cover go too, since both belong to the removed film.
    draft.film = draft.firstFrame = draft.ownCover = undefined
  }

  async function chooseCover() {
    const [url] = (await fromAlbum(() => chooseImage({ count: 1, source: ['album'] }))) ?? []
    if (url) void sendCover(url)
  }

  async function sendCover(url: string) {
    const before = draft.ownCover
    draft.ownCover = { url, path: '' }
    const cover = draft.ownCover
    await upload(cover)
    // A failure counts only while this cover is still the chosen one; a later choice must not be
    // overwritten by the older one.
    if (!cover.problem || draft.ownCover !== cover) return
    // What the tile shows is what the work gets.
    draft.ownCover = before
    void showToast({ title: cover.problem.reason })
  }

  return {
    album,
    sendAgain: (file: WorkFile) => clickLogin() && void send(file),
    removeFilm,
    /** Pictures or a film, as the work needs. */
    upload: album.start,
    editPoster: () => album.startFor(chooseCover),
  }
}
