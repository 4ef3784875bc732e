/*
 * Turns a command from the app into the frames that a watch sends back. The first byte chooses the
 * answer, and 0x32 chooses once more by the byte after it; a code without an entry yields no
 * frames. Readings come from functions of the watch and the time, so asking again about a past
 * moment gives the same values. The live frames are made apart from this, from a running count of
 * seconds.
 */
import { batteryOf, isWornAt, type NearbyDevice } from '../nearbyDevices'
import { activityOf, glucoseAt, hrvAt, momentsOf, sleepOf, stressAt, vitalsAt } from './body'

const HALF_HOUR = 1800
const NOTHING_MORE = [0xff, 0xff]

const u16 = (value: number) => [(value >> 8) & 0xff, value & 0xff]
/**
 * High byte first. Division is used because `>>` works on signed 32-bit numbers, which seconds
 * since 1970 outgrow in 2038.
 */
const u32 = (value: number) => [...u16(Math.floor(value / 0x10000)), ...u16(value % 0x10000)]

/** Records in groups of this size, as many frames as that takes. */
function frames<Item>(items: Item[], size: number, head: (index: number, group: Item[]) => number[], record: (item: Item) => number[]) {
  // Five items in groups of two make three frames, the last with one record. No items make no
  // frame at all, not even a head, so an answer that must not stay silent has to add its own.
  return Array.from({ length: Math.ceil(items.length / size) }, (_, index) => {
    const group = items.slice(index * size, (index + 1) * size)
    return [...head(index, group), ...group.flatMap(record)]
  })
}

/** The midnight that begins a day named by year of the century, month and day. */
const dayOf = ([year, month, day]: number[]) => new Date(2000 + year!, month! - 1, day!).getTime() / 1000

type Answer = (watch: NearbyDevice, rest: number[], now: number) => number[][]

const answers: Record<number, Answer> = {
  0x06: ({ mac }) => [[0x86, ...mac.split(':').map((pair) => parseInt(pair, 16))]],
  0x13(watch, date, now) {
    const { steps, calories, distance, minutes } = activityOf(watch, dayOf(date), now)
    return [[0x93, ...date.slice(0, 3), 0xff, ...u32(steps), ...u16(calories), ...u32(distance), ...u16(minutes)]]
  },
  0x14: (watch, _, now) => [[0x94, batteryOf(watch, now)]],
  0x15(watch, date, now) {
    const { segments, score } = sleepOf(watch, dayOf(date), now)
    const head = (index: number) => [0x95, ...u16(index)]
    // The closing frame carries the score behind twelve zeros, the room that two records of six
    // bytes take up in the other frames.
    return [
      ...frames(segments, 2, head, ({ start, minutes, kind }) => [...u32(start), minutes, kind]),
      [0x95, ...NOTHING_MORE, ...Array(12).fill(0), score],
    ]
  },
  0x16(watch, date, now) {
    const moments = momentsOf(watch, dayOf(date), HALF_HOUR, now)
    // The order of the bytes is the order of the keys that `vitalsAt` returns; reordering them
    // there changes the frame.
    const record = (time: number) => [...u32(time), ...Object.values(vitalsAt(watch, time))]
    return [...frames(moments, 2, (index) => [0x96, ...u16(index)], record), [0x96, ...NOTHING_MORE]]
  },
  0x17(watch, _, now) {
    if (!isWornAt(watch, now)) return [[0x97, 0, 0, 0, 0, 0]]
    // Rounded down to the half hour, so the reading holds still between two marks: 5000 becomes
    // 3600.
    const last = now - (now % HALF_HOUR)
    return [[0x97, ...Object.values(vitalsAt(watch, last)), glucoseAt(watch, last)]]
  },
  0x18(watch, date, now) {
    const moments = momentsOf(watch, dayOf(date), 8 * HALF_HOUR, now)
    const record = (time: number) => [...u32(time), glucoseAt(watch, time), 0, 0, 0]
    return [...frames(moments, 2, (index) => [0x98, ...u16(index)], record), [0x98, ...NOTHING_MORE]]
  },
  0x32: (watch, [kind, ...rest], now) => extended[kind!]?.(watch, rest, now) ?? [],
}

const extended: Record<number, Answer> = {
  0x27(watch, date, now) {
    const moments = momentsOf(watch, dayOf(date), 2 * HALF_HOUR, now)
    const record = (time: number) => [...u32(time), stressAt(watch, time), 1]
    // A day without moments is answered by the end marker alone; a day with records gets no marker
    // after them.
    return moments.length ? frames(moments, 2, (index) => [0x32, 0x27, ...u16(index)], record) : [[0x32, 0x27, ...NOTHING_MORE]]
  },
  0x35(_watch, _, now) {
    const report = { para: { list: [{ timestamp: now, normal_items: 11, total_items: 12 }] } }
    const text = [...JSON.stringify(report)].map((character) => character.charCodeAt(0))
    // The pieces carry no index, so the text can only be put together in the order in which they
    // are sent.
    return frames(text, 15, () => [0x32, 0x35, 0x00], (byte) => [byte])
  },
  0x38(watch, rest, now) {
    // The date is the last three bytes of the request, while its first seven are echoed in each
    // head. The head tells the size of its group and not an index: six moments give frames of 4
    // and 2.
    const moments = momentsOf(watch, dayOf(rest.slice(-3)), 2 * HALF_HOUR, now)
    const head = (_: number, group: number[]) => [0x32, 0x38, ...rest.slice(0, 7), ...u16(group.length)]
    return frames(moments, 4, head, (time) => [...u32(time), ...u16(hrvAt(watch, time)), 0, 0])
  },
}

/** The frames with which a watch answers a command; none when it only obeys. */
export const answerTo = (watch: NearbyDevice, [code, ...rest]: number[], now: number) => answers[code!]?.(watch, rest, now) ?? []

const MEASURING = 6
const RESTING = 6

/** While it measures without a pause for the others: a look at the pulse each second, then the steps so far. */
export function liveFrame(watch: NearbyDevice, second: number, now: number) {
  // The cycle lasts twelve seconds: phases 0 to 5 give vitals, 6 gives the steps, 7 to 11 give
  // nothing.
  const phase = second % (MEASURING + RESTING)
  if (!isWornAt(watch, now) || phase > MEASURING) return undefined
  if (phase < MEASURING) return [0xe1, ...Object.values(vitalsAt(watch, now))]
  const midnight = new Date(now * 1000).setHours(0, 0, 0, 0) / 1000
  const { steps, calories, distance, minutes } = activityOf(watch, midnight, now)
  // The active time goes out in seconds here, but in minutes in the answer to 0x13.
  return [0xb3, 0x01, ...u32(steps), ...u16(calories), ...u32(distance), ...u32(minutes * 60)]
}
