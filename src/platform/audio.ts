import { onUnload } from './pages'

/** Plays a page's short sounds, each in place of the one before. What the phone does not let through stays silent. */
export function useAudioPlayer() {
  let sound: HTMLAudioElement | undefined
  const stop = () => sound?.pause()
  onUnload(stop)
  return {
    async play(address: string) {
      stop()
      sound = new Audio(address)
      await sound.play().catch((failure: Error) => console.info('声音未播放', failure.message))
    },
  }
}
