import type { WorkDetail } from '@contract/records/work'
import { computed, onScopeDispose, ref, shallowReactive, watch } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { switchLike } from '@/domain/works/marks'
import { follow } from '@/domain/works/relations'
import { knock } from '@/platform/haptics'
import { onHide, onShow, usePage } from '@/platform/pages'
import { getSystemInfo } from '@/platform/systemInfo'
import { showToast } from '@/platform/toast'
import { startWaiting } from '@/platform/waiting'
import { isSet } from '@/utils/flags'
import type { FeedKind, FeedList } from './feedKind'
import { createPlayback } from './playback'

/** Taps within it belong together, in ms. */
const TAPS = 200
/** In ms: by then the list has come to rest. */
const GLIDE = 300

/** A row of works of which the one in sight plays, and what its viewer does with it. */
export function useFeedPlayer(kind: FeedKind, list: FeedList, { onFollow = () => {} } = {}) {
  const page = usePage()
  const playback = createPlayback({ isIos: getSystemInfo().platform === 'ios', onChange })

  const player = shallowReactive({
    kind,
    list,
    playback,
    /** Where the list has been moved to; the current work follows. */
    at: 0,
    /** Counts the lists that were shown. */
    round: 0,
    isDragging: false,
    isUnfold: false,
    /** Somebody moves through the film with his finger. */
    isShowProgressBarTime: false,
    /** Of the current film, once it has told them. */
    time: { currentTime: 0, duration: 0 },
    notice: '',
    /** The work whose comments or ways to share are open, wherever the list goes. */
    chosen: undefined as WorkDetail | undefined,
    isCommenting: false,
    isSharing: false,
    /** Somebody is busy with a work, so that nothing else may come up. */
    isShare: false,
    get current(): WorkDetail | undefined {
      return list.rows[playback.k]
    },
    /** What belongs to the current work alone can be shown. */
    get rests() {
      return !player.isDragging && player.at === playback.k
    },
    /** What is drawn: the work in sight and its neighbours; a covered page keeps only the one. */
    get places() {
      return places.value
    },
    get hasStatement() {
      return isSet(statement.record?.statement_is_open)
    },

    /** The list has come to rest, perhaps where it was. */
    settle(index: number) {
      const last = list.rows.length - 1
      const wasLast = playback.k === last
      playback.scrolls(index)
      askForMore(index)
      const wantsMore = wasLast && index === last && list.loading
      waitForMore(wantsMore)
      if (wasLast && !wantsMore && kind.endsAtEachMove) sayEnd()
      clearTimeout(gliding)
      gliding = setTimeout(drawAround, GLIDE)
    },
    tellTime(index: number, time: { currentTime: number; duration: number }) {
      if (index === playback.k) player.time = time
    },
    seek(seconds: number) {
      playback.seek(kind.seeksSeconds ? Math.trunc(seconds) : seconds)
      if (playback.state === 'pause') playback.goOn('play')
    },
    tell(notice: string) {
      player.notice = notice
      clearTimeout(noticeTimer)
      noticeTimer = setTimeout(() => (player.notice = ''), kind.noticeTime)
    },

    tap,
    touchstartHover: () => touchNum && knock(),
    follow: (work: WorkDetail) =>
      follow({ id: work.author_id, trb: work.trb || undefined }, work.type, () => {
        player.tell('已关注')
        onFollow()
      }),
    toComment: (work: WorkDetail) => void Object.assign(player, { chosen: work, isCommenting: true, isShare: true }),
    toShare(work: WorkDetail) {
      playback.pause()
      Object.assign(player, { chosen: work, isSharing: true, isShare: true })
    },
  })

  /** To build the next neighbour while the list still glides would hold up the film that everybody waits for. */
  const centre = ref(0)
  let gliding: ReturnType<typeof setTimeout>
  function drawAround() {
    clearTimeout(gliding)
    centre.value = player.at
  }
  const places = computed(() =>
    (page.covered.value ? [playback.k] : [centre.value - 1, centre.value, centre.value + 1]).filter((index) => list.rows[index]),
  )
  const statement = createLoader({ ask: () => getData(apiTable.health.health_ios_switch, 'GET') })
  if (kind.hasStatement) void statement.load()

  let noticeTimer: ReturnType<typeof setTimeout>
  let touchNum = 0

  /** One tap rests or goes on, more of them like. What is done goes to the work that was tapped. */
  function tap(work: WorkDetail, isForSound = false) {
    touchNum++
    const { k } = playback
    setTimeout(() => {
      const taps = touchNum
      touchNum = 0
      if (taps > 1) void switchLike(work)
      else if (taps === 1 && !isForSound && k === playback.k) playback.turn()
    }, TAPS)
  }

  function onChange(k: number) {
    Object.assign(player, { isUnfold: false, isShowProgressBarTime: false, time: { currentTime: 0, duration: 0 } })
    if (!kind.endsAtEachMove && k === (list.total ?? 0) - 1) sayEnd()
  }

  const sayEnd = () => void showToast({ title: '到底了' })

  /** Less than a window is left. */
  function askForMore(index: number) {
    if (index >= list.rows.length - 2) void list.more()
  }

  let stopWaiting: (() => void) | undefined
  /** Somebody wants to go on while the next works are on their way, until he turns back. */
  function waitForMore(wantsMore: boolean) {
    if (wantsMore) return void (stopWaiting ??= startWaiting())
    stopWaiting?.()
    stopWaiting = undefined
  }
  watch(
    () => list.loading,
    (isLoading) => isLoading || waitForMore(false),
  )

  watch(
    () => list.rows,
    ({ length }) => {
      Object.assign(player, { at: 0, round: player.round + 1, isUnfold: false, time: { currentTime: 0, duration: 0 } })
      drawAround()
      if (!length) return
      playback.begin()
      askForMore(0)
    },
    { immediate: true },
  )
  watch(
    () => player.isSharing,
    (isOpen) => (player.isShare = isOpen),
  )
  watch(
    () => player.isDragging,
    (isDragging) => isDragging && drawAround(),
  )
  onShow(playback.show)
  onHide(playback.hide)
  onScopeDispose(() => {
    playback.end()
    waitForMore(false)
    clearTimeout(noticeTimer)
    clearTimeout(gliding)
  })

  return player
}

export type FeedPlayer = ReturnType<typeof useFeedPlayer>
