import { shallowReactive } from 'vue'

/** What the clock steers. A call to one that is not mounted does nothing. */
interface SteeredFilm {
  play: () => unknown
  pause: () => void
  seek: (seconds: number) => void
}

/** "play" by itself, "continue" by the person's tap. */
type PlayState = 'play' | 'continue' | 'pause'

/** In ms, after the list's new place has become the current one. */
const FIRST_START = 200
const WARM_UP = 20
const SECOND_START = 100
const VOICE = 300
const LEFT = 500
const WARM = 1500
/** How long this phone waits for the list to settle on a place. */
const SETTLE = 80

type Timer = ReturnType<typeof setTimeout>

/**
 * Which of the works in a row plays. The one left behind runs on for a moment without sound, and the one ahead shows
 * itself to the player before anybody sees it; both then rest at their beginning.
 */
export function createPlayback({ isIos = false, onChange = () => {} }: { isIos?: boolean; onChange?: (k: number) => void } = {}) {
  const films = new Map<number, SteeredFilm>()
  const resting = new Map<'oldVideo' | 'timeout', { index: number; timer: Timer }>()
  const timers = new Map<string, Timer>()
  let isShown = true
  let hasBegun = false
  /** Where the list will have settled in a moment. */
  let next: number | undefined

  const playback = shallowReactive({
    /** The current work. */
    k: 0,
    state: 'play' as PlayState,
    /** The current film keeps silent yet; all others always do. */
    isplay: false,
    /** Its pictures turn by themselves. */
    autoPlay: true,

    /** The first work of a new list. */
    begin() {
      stopTimers()
      hasBegun = false
      next = undefined
      Object.assign(playback, { k: 0, state: 'play', isplay: false, autoPlay: true })
      later('start', FIRST_START, () => {
        films.get(0)?.seek(0)
        start()
      })
    },

    /** The list comes to rest there. */
    scrolls(index: number) {
      next = index
      if (isIos) arrive()
      else later('index', SETTLE, arrive)
    },

    pause() {
      playback.state = 'pause'
      playback.autoPlay = false
      films.get(playback.k)?.pause()
    },
    goOn(state: 'play' | 'continue' = 'continue') {
      playback.state = state
      playback.autoPlay = true
      start()
    },
    seek: (seconds: number) => films.get(playback.k)?.seek(seconds),
    turn: () => (playback.state === 'pause' ? playback.goOn() : playback.pause()),

    /** A film joins in as soon as it is there; the answer takes it out. */
    join(index: number, film: SteeredFilm) {
      films.set(index, film)
      if (hasBegun && index === playback.k && playback.state !== 'pause') start()
      else if (resting.get('timeout')?.index === index) void film.play()
      return () => void (films.get(index) === film && films.delete(index))
    },

    hide() {
      isShown = false
      playback.pause()
      arrive()
      stopTimers()
      playback.isplay = false
      playback.pause()
    },
    show() {
      // A page that only looks again leaves a paused film alone.
      if (isShown && playback.state === 'pause') return
      isShown = true
      playback.goOn('play')
    },
    end() {
      isShown = false
      stopTimers()
    },
  })

  function start() {
    hasBegun = true
    if (isShown) films.get(playback.k)?.play()
  }

  function later(name: string, delay: number, act: () => void) {
    clearTimeout(timers.get(name))
    timers.set(name, setTimeout(act, delay))
  }

  function restLater(kind: 'oldVideo' | 'timeout', index: number, delay: number) {
    rest(kind)
    resting.set(kind, { index, timer: setTimeout(() => rest(kind), delay) })
  }

  /** One that has become the current work meanwhile plays on. */
  function rest(kind: 'oldVideo' | 'timeout') {
    const due = resting.get(kind)
    if (!due) return
    clearTimeout(due.timer)
    resting.delete(kind)
    if (due.index === playback.k) return
    films.get(due.index)?.seek(0)
    films.get(due.index)?.pause()
  }

  function arrive() {
    if (next !== undefined && next !== playback.k) changeTo(next)
    next = undefined
  }

  function changeTo(index: number) {
    const before = playback.k
    Object.assign(playback, { k: index, state: 'play', isplay: true, autoPlay: true })
    onChange(index)
    if (!isShown) return
    start()
    restLater('oldVideo', before, LEFT)
    later('voice', VOICE, () => (playback.isplay = false))
    later('warmUp', WARM_UP, () => {
      films.get(index + 1)?.play()
      restLater('timeout', index + 1, WARM)
    })
    if (!isIos) later('secondStart', SECOND_START, () => startAnew(index))
  }

  /** Some players show nothing but sound until they are told twice. */
  function startAnew(index: number) {
    if (index !== playback.k || playback.state === 'pause') return
    films.get(index)?.pause()
    start()
  }

  function stopTimers() {
    for (const timer of timers.values()) clearTimeout(timer)
    timers.clear()
    rest('oldVideo')
    rest('timeout')
  }

  return playback
}

export type Playback = ReturnType<typeof createPlayback>
