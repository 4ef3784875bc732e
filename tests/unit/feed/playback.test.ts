import { beforeEach, describe, expect, test, vi } from 'vitest'
import { createPlayback } from '@/domain/feed/playback'

/** Tells what each film does, and where it stands. */
function row(isIos = true, count = 6) {
  const playback = createPlayback({ isIos })
  // Films start at 5, so a 0 later on proves that a film was sent back to its beginning.
  const films = Array.from({ length: count }, () => ({ isPlaying: false, at: 5 }))
  films.forEach((film, index) =>
    playback.join(index, {
      play: () => (film.isPlaying = true),
      pause: () => (film.isPlaying = false),
      seek: (seconds) => (film.at = seconds),
    }),
  )
  const running = () => films.flatMap(({ isPlaying }, index) => (isPlaying ? [index] : []))
  playback.begin()
  vi.advanceTimersByTime(200)
  return { playback, films, running }
}

beforeEach(() => void vi.useFakeTimers())

test('the work left behind and the one ahead come to rest at their beginning', () => {
  const { playback, films, running } = row()
  expect([running(), films[0]!.at]).toEqual([[0], 0])
  playback.scrolls(1)
  expect([playback.k, playback.isplay]).toEqual([1, true])
  vi.advanceTimersByTime(20)
  // For a moment three films play: the one left behind, the chosen one, and the next, which warms
  // up.
  expect(running()).toEqual([0, 1, 2])
  vi.advanceTimersByTime(280)
  expect(playback.isplay).toBe(false)
  vi.advanceTimersByTime(200)
  expect(running()).toEqual([1, 2])
  vi.advanceTimersByTime(1020)
  expect(running()).toEqual([1])
  // Film 1 is the one being watched and still stands at 5, so the chosen film is not rewound.
  expect(films.map(({ at }) => at)).toEqual([0, 5, 0, 5, 5, 5])
})

test('the one ahead may be drawn only after its turn to warm up has come', () => {
  const { playback } = row()
  playback.scrolls(5)
  vi.advanceTimersByTime(300)
  const film = { play: vi.fn(), pause: vi.fn(), seek: vi.fn() }
  playback.join(6, film)
  // The film joins 300 ms after the swipe, when its warm-up should have begun, and must catch up
  // at once.
  expect(film.play).toHaveBeenCalledOnce()
  vi.advanceTimersByTime(1220)
  expect(film.seek).toHaveBeenCalledWith(0)
  expect(film.pause).toHaveBeenCalledOnce()
})

test('an Android phone waits until the list has settled, and takes only its last place', () => {
  const { playback, running } = row(false)
  playback.scrolls(1)
  vi.advanceTimersByTime(70)
  playback.scrolls(2)
  vi.advanceTimersByTime(70)
  // The second swipe starts the wait anew: 140 ms after the first, but only 70 ms after the last,
  // nothing has moved. At 80 ms it does.
  expect(playback.k).toBe(0)
  vi.advanceTimersByTime(10)
  expect(playback.k).toBe(2)
  playback.scrolls(3)
  playback.scrolls(2)
  vi.advanceTimersByTime(2000)
  expect([playback.k, running()]).toEqual([2, [2]])
})

describe('whatever the finger does, one work plays in the end', () => {
  test.each([
    ['on twice', [1, 2], 100],
    ['on and back', [1, 0], 100],
    ['on, and on again before the next has gone back to its beginning', [1, 2], 900],
    ['to and fro', [1, 2, 1, 0, 1], 30],
  ])('%s', (_, moves, pause) => {
    const { playback, running } = row()
    for (const index of moves) {
      playback.scrolls(index)
      vi.advanceTimersByTime(pause)
    }
    vi.advanceTimersByTime(3000)
    // The pauses are chosen to fall into different phases of the change, so timers left from
    // earlier swipes must not start or stop the wrong film.
    expect(running()).toEqual([moves.at(-1)])
  })
})

test.each([0, 10, 90, 400, 1000])('nothing begins on a hidden page, left %i ms after a swipe', (wait) => {
  const { playback, running } = row(false)
  playback.scrolls(1)
  vi.advanceTimersByTime(wait)
  playback.hide()
  vi.advanceTimersByTime(3000)
  expect(running()).toEqual([])
  playback.show()
  // Even when hidden before the 80 ms were over, the page comes back at the place of the last
  // swipe.
  expect([playback.k, running(), playback.isplay]).toEqual([1, [1], false])
  playback.pause()
  // A pause asked for by hand outlasts a return to the page.
  playback.show()
  expect(running()).toEqual([])
})
