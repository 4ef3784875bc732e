import type { PacketWinner } from '@contract/records/teamPacket'

const font_size = 16
const speed = 2.8

/** The winners on one strip, with a window's width between two: how long it is, in px, and how long it runs, in s. */
export function tickerOf(winners: PacketWinner[], windowWidth: number) {
  const signs = winners.reduce((sum, { nickname, sub_price }) => sum + `${nickname}| 已获得${sub_price}元红包`.length, 0)
  const width_mal = signs * font_size + Math.max(0, winners.length - 1) * windowWidth
  return {
    texts: winners.map(({ nickname, sub_price }) => `${nickname} | 已获得${sub_price}元红包`),
    width_mal,
    time: width_mal / (speed * font_size),
  }
}
