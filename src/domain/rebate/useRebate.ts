/*
 * Loads a campaign once as the page is set up and keeps the state of its two boxes, one for
 * sharing and one for the poster. Sharing needs the loaded campaign, while the poster is fetched
 * on its own.
 */
import { shallowReactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { fetchRebatePoster } from '@/domain/sharing/posters'
import { shareToWeChat } from '@/domain/sharing/shareToWeChat'
import { usePage } from '@/platform/pages'
import { settings } from '@/settings'

/** A campaign that friends hear of by a link or a poster. */
export function useRebate() {
  const page = usePage()
  const campaign = createLoader({
    ask: () => getData(apiTable.rebate.friend, 'GET'),
    onRecord: ({ name }) => name && page.setTitle(name),
  })
  void campaign.load()

  const state = shallowReactive({
    campaign,
    share_show: false,
    poster_show: false,
    share_img: '',
    shareShow: () => void (state.share_show = !state.share_show),
    async shareshop() {
      state.share_show = false
      // Without a campaign there is no link to share, so the tap only closes the box.
      if (!campaign.record) return
      const { name: title, link, background_url: picture } = campaign.record
      await shareToWeChat('WXSceneSession', { title, picture, href: settings.web_url + link })
    },
    /** The poster is drawn anew each time that its box opens or closes. */
    async posterShow() {
      Object.assign(state, { share_show: false, poster_show: !state.poster_show })
      const picture = await fetchRebatePoster()
      // Without a picture the box closes again rather than stay open empty.
      if (picture) state.share_img = picture
      else state.poster_show = false
    },
  })
  // The poster fetched for one viewer must not be shown to the next.
  onOtherViewer(() => Object.assign(state, { poster_show: false, share_img: '' }))
  return state
}
