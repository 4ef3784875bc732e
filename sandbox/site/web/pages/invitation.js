/*
 * Shows a promoter the invitation poster, the ways to pass it on, and the friends who have joined.
 * begin loads the promotion data and hands it to draw, which sends people who are not promoters to
 * joinFirst. The friends come from a second call that fills its own place on the page.
 */
import { element } from '../element.js'
import { ask } from '../post.js'
import { button, createScreen } from '../screen.js'
import { joinFirst, siteLink } from './promotion.js'

const WEB_PAGE = 0

/** A promoter invites friends, who are tied to him from then on. @param {URLSearchParams} options */
export function invitation(options) {
  // begin can be handed over before its lines because function declarations are hoisted. A const
  // arrow function would fail here.
  const screen = createScreen(options, { look: 'promotion', onShow: begin, onUser: begin })

  function begin() {
    void screen.load('national-distribution/promotion-data', {}, draw)
  }

  /** @param {import('../../../../contract/records/promoter').PromotionData} data */
  function draw({ promoter_type, link, poster }) {
    if (!promoter_type) return screen.show(joinFirst())
    // The poster's address may be relative to this page; the app that shares or saves the picture
    // gets it in full.
    const imgUrl = new URL(poster, location.href).href
    const share = (/** @type {string} */ scene) =>
      ask('share', {
        scene,
        type: WEB_PAGE,
        img: imgUrl,
        title: '好药好生活，来霁禾健康看看',
        summary: '正品药品、在线药师，还有新人见面礼',
        href: siteLink(link),
      })
    // Left empty for now, so that the poster and buttons need not wait for the list of friends.
    const friends = element('div', {})
    screen.renew(
      element('h1', {}, '邀请好友'),
      element('p', { class: 'grey' }, '好友通过您的邀请加入后，他的订单也会给您带来收益'),
      element('img', { class: 'picture poster', src: poster, alt: '邀请海报' }),
      button('分享给好友', () => share('WXSceneSession')),
      button('发到朋友圈', () => share('WXSceneTimeline'), 'plain'),
      button('保存海报', () => ask('savePicture', { imgUrl }), 'plain'),
      friends,
    )
    void showFriends(friends)
  }

  /** @param {HTMLElement} place */
  async function showFriends(place) {
    const reply = await screen.call('national-distribution/my-customer')
    // A retry is given the same place, so only the list is drawn again and the poster above it
    // stays.
    if (reply?.code !== 0) return place.replaceChildren(screen.explain(reply, () => void showFriends(place)))
    /** @type {import('../../../../contract/records/promoter').PromoterCustomer[]} */
    const list = reply.data.list
    place.replaceChildren(
      element('h2', {}, `已邀请${list.length}位好友`),
      ...list.map(({ nickname, avatar_url }) => element('div', { class: 'friend' }, element('img', { src: avatar_url, alt: '' }), nickname)),
    )
  }

  begin()
  return { title: '邀请好友', content: screen.content }
}
