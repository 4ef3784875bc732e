/*
 * Answers the app's questions about the shop as a whole, largely straight from the constants in
 * data.ts. Two answers depend on the world: the settings, through the category style, and the
 * version check, through the release. The acts write to the same slices that these routes read, so
 * a change shows in the next answer.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { act } from '../levers'
import { refuse, serve, whole } from '../serve'
import { slice } from '../world'
import { colorScheme, copyright, navs, newestVersion, shopSettings, startScreen } from './data'

/**
 * The spread gives a world its own object; without it the release act would change the shared
 * constant.
 */
const released = slice(() => ({ ...newestVersion }))

/** What the shop changes about its pages now and then. */
const layout = slice(() => ({ cat_style: shopSettings.cat_style }))

/** Like 3010 for 3.0.10, but right for any number of digits. */
function isNewer(version: string, than: string) {
  const [one, other] = [version, than].map((text) => text.split('.').map(Number))
  // Finds the first part that differs, a missing one counting as 0: 3.0.10 against 3.0.9 stops at
  // index 2, where 10 beats 9. Equal versions give -1 and are not newer.
  const at = one.findIndex((part, i) => part !== (other[i] ?? 0))
  return at >= 0 && one[at] > (other[at] ?? 0)
}

export const shop: Domain = {
  routes: [
    serve(api.default.store, ({ world }) => ({ ...shopSettings, ...layout(world) })),
    serve(api.default.navigation_bar_color, () => colorScheme),
    serve(api.default.navbar, () => ({ navs })),
    serve(api.default.start_img, () => startScreen),
    serve(api.default.copyright, () => whole({ code: 0, data: null, copyright })),
    serve(api.HuaWeiPermission.permissionSwitch, () => 1),
    serve(api.default.version, ({ world, body, request }) => {
      const { version, url, content } = released(world)
      // Nothing below runs for an app that is up to date, as refuse does not return.
      if (!isNewer(version, body.text('version'))) refuse('当前已经是最新版本', 3)
      return whole({ code: 1, data: { version, content, url: new URL(url, request.url).href } })
    }),
  ],
  acts: [
    act('lay-out-categories', '切换分类页样式', (world, { style }) => void (layout(world).cat_style = Number(style))),
    act('release-app', '发布新版本', (world, { version = '3.1.0' }) =>
      Object.assign(released(world), {
        version,
        content: '<p>1. 搜索更快，找药更准</p><p>2. 订单和物流看得更清楚</p><p>3. 修复了一些已知问题</p>',
      }),
    ),
  ],
}
