/*
 * Checks the film player against a video element whose playing is imitated: which film is heard,
 * what a hidden page does, and how a film recovers after a lost network, a forbidden sound or an
 * error. `show` mounts one player in a page of its own and returns the page, the props and the
 * element, so that a test can change them from outside. The players still affect each other, since
 * only one may be heard at a time.
 */
import { createApp, h, nextTick, reactive, shallowRef, type ShallowRef } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import FilmPlayer from '@/components/film/FilmPlayer.vue'
import { Page, PAGE } from '@/platform/pages/page'
import { phone } from '@/platform/simulator/phone'

type Player = InstanceType<typeof FilmPlayer>

/**
 * False stands for a browser that has not been tapped yet and refuses films with sound.
 */
const touched = { sound: true }

/** As a browser plays, but at once. */
beforeEach(() => {
  touched.sound = true
  const { prototype } = HTMLVideoElement
  const playing = new WeakSet<HTMLVideoElement>()
  vi.spyOn(prototype, 'paused', 'get').mockImplementation(function (this: HTMLVideoElement) {
    return !playing.has(this)
  })
  vi.spyOn(prototype, 'play').mockImplementation(async function (this: HTMLVideoElement) {
    // Thrown inside an async function, this rejects the promise of `play`, as browsers do when
    // sound is not allowed. A muted film passes.
    if (!touched.sound && !this.muted) throw new DOMException('', 'NotAllowedError')
    playing.add(this)
    this.dispatchEvent(new Event('play'))
  })
  vi.spyOn(prototype, 'pause').mockImplementation(function (this: HTMLVideoElement) {
    // `delete` is true only if the film was playing, so a second pause sends no event.
    if (playing.delete(this)) this.dispatchEvent(new Event('pause'))
  })
  vi.spyOn(prototype, 'load').mockImplementation(() => {})
})

function show(props: object = {}) {
  const page = new Page({ path: 'pages/any' }, {}, '/pages/any', {}, '')
  // No navigation runs here, so the page is marked as shown by hand.
  page.shown = true
  const own = reactive({ src: 'film.mp4', ...props })
  const player: ShallowRef<Player | undefined> = shallowRef()
  const host = document.createElement('div')
  // `own` is read inside the render function, so changing it later gives the player new props.
  const app = createApp(() => h(FilmPlayer, { ...own, ref: player as never })).provide(PAGE, page)
  app.mount(host)
  const film = host.querySelector('video')!
  return { page, own, film, host, app, player: player.value! }
}

test('one film is heard at a time, and silent ones play beside it', async () => {
  const [first, silent, second] = [show(), show({ muted: true }), show()]
  await first.player.play()
  await silent.player.play()
  expect([first.film.paused, silent.film.paused]).toEqual([false, false])
  await second.player.play()
  expect([first.film.paused, silent.film.paused, second.film.paused]).toEqual([true, false, false])
  // The silent film is already playing. Once it gets its sound it counts as the one that is heard,
  // and the second has to stop.
  Object.assign(silent.own, { muted: false })
  await nextTick()
  expect([second.film.paused, silent.film.paused, silent.film.muted]).toEqual([true, false, false])
})

test('a hidden page plays nothing, and begins what was asked for meanwhile when it shows', async () => {
  const { page, player, film } = show({ autoplay: true })
  await nextTick()
  expect(film.paused).toBe(false)
  const turn = (name: 'show' | 'hide') => {
    // The state changes before the hooks run, so a hook that reads `shown` finds the new value.
    page.shown = name === 'show'
    page.run(name)
  }
  turn('hide')
  turn('show')
  // A film stopped by hiding does not go on by itself; only a `play` asked for while hidden is
  // made up for.
  expect(film.paused).toBe(true)
  turn('hide')
  await player.play()
  expect(film.paused).toBe(true)
  turn('show')
  expect(film.paused).toBe(false)
  // By the browser's own controls, before the page looks again.
  film.pause()
  // The earlier request was used up at the last show, so it must not start the film again after
  // the viewer has paused it.
  turn('show')
  expect(film.paused).toBe(true)
})

test('a film that got lost comes back with the network, and plays on if it was to play', async () => {
  const films = [show({ autoplay: true, muted: true }), show({ muted: true })]
  await nextTick()
  for (const { film } of films) {
    film.pause()
    film.dispatchEvent(new Event('error'))
  }
  expect(films.map(({ player }) => player.failed)).toEqual([true, true])
  phone.online = false
  // Lets the player notice that the network is gone. Set to false and back within one tick, the
  // value would look unchanged to a watcher.
  await nextTick()
  phone.online = true
  await vi.waitFor(() => expect(films.map(({ player }) => player.failed)).toEqual([false, false]))
  // Both films were paused before the error, so the player has to remember by itself that the
  // first was meant to play.
  expect(films.map(({ film }) => film.paused)).toEqual([false, true])
})

test('plays silently until the first tap, which is told apart from others', async () => {
  touched.sound = false
  const { film, player } = show()
  await player.play()
  expect([film.paused, film.muted]).toEqual([false, true])
  window.dispatchEvent(new Event('click'))
  // The tap brings the sound back at once, but `silenced` stays true a little longer, so whoever
  // handles the same tap can still tell what it was for.
  expect([film.muted, player.silenced]).toEqual([false, true])
  await vi.waitFor(() => expect(player.silenced).toBe(false))
})

test('a dead film says so, and goes on where it broke off', async () => {
  const { film, host } = show({ autoplay: true })
  film.currentTime = 5
  // Loading again sets a film to its beginning. Imitating this makes the 5 below prove that the
  // player restores the place.
  vi.mocked(film.load).mockImplementation(() => void (film.currentTime = 0))
  film.dispatchEvent(new Event('error'))
  await nextTick()
  host.querySelector<HTMLElement>('[role=alert] button')!.click()
  await nextTick()
  expect([film.currentTime, film.paused, host.querySelector('[role=alert]')]).toEqual([5, false, null])
})
