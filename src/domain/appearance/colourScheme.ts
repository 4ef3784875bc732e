/*
 * Brings the shop's colours into `globalData` and paints the system bar to match. Loading the
 * module puts the stored colours in place, so pages have something to draw with before the server
 * answers. `appPageColor` then waits for one request shared by all its callers, stores what
 * `globalData` holds and paints the bar of the top page. When no scheme arrives, the stored
 * colours stay in use and a later call asks again.
 */
import type { ColorScheme } from '@contract/records/colorScheme'
import { foundIn } from '@/domain/loading/found'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { topPage } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import { globalData } from '@/store/globalData'

/** Whose colour the text of the system bar follows. */
const barTexts: [RegExp, keyof ColorScheme][] = [
  [/^pages\/(index\/index|cart\/cart|user\/user)$/, 'frontIndexColorType'],
  [/^pages\/healthScience\/healthScience$/, 'frontHealthColorType'],
  [/^pages\/jhDouYin/, 'frontVideoColorType'],
]

/** Stays once the server has told them. */
let loading: Promise<void> | undefined

// The app begins in the colours that it last had, and keeps them without a network.
Object.assign(globalData, JSON.parse(getStorage<string>('COLOR') || '{}'), { SEARCHCOLOR: getStorage('SEARCHCOLOR') })

/** Sees that `globalData` holds the shop's colours, and paints the system bar of the page in front. */
export async function appPageColor() {
  // Callers that come while the request runs wait for the same promise, and a settled one is not
  // repeated.
  await (loading ??= load())
  if (!globalData.BASECOLOR) return
  keepForNextStart()
  paintBar()
}

async function load() {
  const reply = await unlessLost(getData_silent(apiTable.default.navigation_bar_color, 'GET'))
  const scheme = foundIn(reply)
  // The await above has let `loading` be assigned, so clearing it here lasts and the next call
  // starts a new request.
  if (!scheme) return void (loading = undefined)
  Object.assign(globalData, coloursOf(scheme))
  setStorage('SEARCHCOLOR', globalData.SEARCHCOLOR)
}

export function coloursOf(scheme: ColorScheme) {
  // Type 2 holds two colours parted by a plain or a full-width comma: '#aaa,#bbb' becomes a
  // gradient from top to bottom, and CHANGECOLOR takes '#aaa'.
  const header = Number(scheme.headerColorType) === 2 ? scheme.headerColor.split(/[,，]/) : [scheme.headerColor]
  return {
    BASECOLOR: scheme.frontColor,
    BASEBACKGROUND: fill('90deg', scheme.backgroundColor.split(/[,，]/)),
    HEADERIMG: scheme.headerImg,
    HEADERCOLOR: fill('180deg', header),
    CHANGECOLOR: header[0]!,
    COLORTYPE: scheme.headerColorType,
    SEARCHCOLOR: scheme.searchColor,
    colorBox: scheme,
  }
}

const fill = (angle: string, [first, second]: string[]) =>
  second ? `linear-gradient(${angle},${first} 0%,${second} 100%)` : first!

function keepForNextStart() {
  const { BASEBACKGROUND, BASECOLOR, HEADERIMG, HEADERCOLOR, COLORTYPE, CHANGECOLOR, colorBox } = globalData
  // SEARCHCOLOR is left out because `load` keeps it under a key of its own.
  const scheme = { BASEBACKGROUND, BASECOLOR, HEADERIMG, HEADERCOLOR, COLORTYPE, CHANGECOLOR, colorBox }
  setStorage('COLOR', JSON.stringify(scheme))
}

function paintBar() {
  const page = topPage()
  const field = page && barTexts.find(([route]) => route.test(page.route))?.[1]
  if (!field) return
  const isBlack = Number(globalData.colorBox[field]) === 2
  page.setBarColor({ frontColor: isBlack ? '#000000' : '#ffffff', backgroundColor: '#ffffff' })
}
