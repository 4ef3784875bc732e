/*
 * Runs the packet page: theme, winners and team are loaded together at each show, on pull-down and
 * when the countdown ends. The theme's record then sets off the loading of the goods, while the
 * team's record sets the shared team id, the countdown and whether a packet waits to be opened.
 * The user's actions change the team or the opened packet and mostly load again, so that the page
 * follows the server.
 */
import type { Id } from '@contract/records/id'
import { PacketActivityStatus, PacketScope, TeamStatus, type OpenedPacket } from '@contract/records/teamPacket'
import { computed, ref } from 'vue'
import { packetCouponLink } from '@/domain/coupons/couponRoute'
import { foundIn } from '@/domain/loading/found'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { useSecondsLeft } from '@/domain/timing/secondsLeft'
import { buildLink, navigateTo, onShow, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { oneAtATime } from '@/utils/oneAtATime'
import { tell } from '@/utils/tell'
import { inviteToTeam, participate } from './teams'

/** The activity in which people open red packets together, and one of its teams. */
export function usePacket() {
  const { id = '' } = usePage().options
  // Starts as the link's id and is replaced by a joined team's or by the one that the team request
  // answers; `named` reads it anew for each request.
  const packet_id = ref<Id>(id)
  const packopen = ref(false)
  const openpackdetail = ref<OpenedPacket>()
  const endsAt = ref(0)
  const named = () => ({ unpack_packet_list_id: packet_id.value })

  const theme = createLoader({
    ask: () => getData(apiTable.packet.packettheme, 'GET', named()),
    read: ({ data }) => data?.activity_info && data,
    // `goods` reads the activity without a check, so it is asked for only from here, where the
    // theme has a record.
    onRecord: () => void goods.load(),
  })
  const winners = createLoader({ ask: () => getData(apiTable.packet.topcomment, 'GET', named()) })
  const team = createLoader({
    ask: () => getData(apiTable.packet.teamlist, 'GET', named()),
    onRecord({ unpack_packet_list_id, red_packet_status, title_status, count_down }) {
      packet_id.value = unpack_packet_list_id
      // While an opened packet is on show, a reload must not offer the closed one again.
      packopen.value = isSet(red_packet_status) && !openpackdetail.value
      const isRunning = Number(title_status) === TeamStatus.Forming && count_down > 0
      // The remaining seconds become a moment on this device's clock: 90 left gives now plus 90000
      // ms. 0 stands for no countdown.
      endsAt.value = isRunning ? Date.now() + count_down * 1000 : 0
    },
  })
  const packetdetail = computed(() => theme.record?.activity_info)

  const goods = createLoader({
    ask() {
      const { bind_type, bind_value } = packetdetail.value!
      const isFor = (scope: PacketScope) => Number(bind_type) === scope
      return getData(apiTable.default.coupon_goods, 'GET', {
        goods_id: '',
        is_coupon: '',
        mch_id: '',
        mch_cat_id: '',
        cat_id: isFor(PacketScope.Category) ? String(bind_value) : '',
        ...(isFor(PacketScope.Brands) && { brand_id: String(bind_value) }),
        sort: 0,
        page: 1,
        sort_type: 0,
      })
    },
  })

  // Until the team has loaded it counts as still forming, so an early tap on inviting keeps the id
  // at hand.
  const isOver = () => Number(team.record?.title_status ?? TeamStatus.Forming) !== TeamStatus.Forming

  async function load() {
    // All three are awaited, but only the theme decides the outcome and has its refusal told here.
    const [outcome] = await Promise.all([theme.load(), winners.load(), team.load()])
    const { problem } = theme
    if (outcome === 'failed' && problem?.kind === 'refused' && problem.reason) void tell(problem.reason)
    return outcome
  }
  onShow(() => void load())
  usePullToRefresh(load)

  // The second function runs at the end of the countdown; an `endsAt` of 0 keeps it from loading
  // when no team is running.
  const seconds = useSecondsLeft(
    () => endsAt.value,
    () => endsAt.value && void load(),
  )

  return {
    theme,
    packetdetail,
    winners,
    teamdetail: computed(() => team.record),
    teamProblem: computed(() => team.problem),
    couponlist: computed(() => goods.record?.list ?? []),
    seconds,
    packopen,
    openpackdetail,

    /** Places that nobody has taken yet. */
    freelist: computed(() => Math.max(0, Number(packetdetail.value?.partake_man) - Number(team.record?.list.length)) || 0),

    attend: oneAtATime(async () => {
      // `participate` answers undefined when it is refused or gets no reply; the id so far then
      // stays.
      packet_id.value = (await participate(packet_id.value)) ?? packet_id.value
      // Also where the answer got lost, or the team has filled meanwhile.
      await load()
    }),

    async teamform() {
      // An empty team makes `inviteToTeam` open a new one, which is wanted once the present team
      // is no longer forming.
      await inviteToTeam({ team: isOver() ? '' : packet_id.value, fromPacketPage: true })
      // The new team is the one to be looked at where there was none.
      if (!packet_id.value) await load()
    },

    yaoqingclose() {
      // Whatever is not paused, a missing status included, is told as expired.
      const state = Number(packetdetail.value?.status) === PacketActivityStatus.Paused ? '暂停' : '过期'
      void tell(`此活动已${state}`)
    },

    /** Asked for again, an open packet answers the same. */
    openpack: oneAtATime(async () => {
      const reply = await answerToTap(getData(apiTable.packet.neckpacket, 'POST', { upal_id: packet_id.value }))
      // Taken down before the reply is looked at, so a refused packet does not stay on offer.
      packopen.value = false
      if (reply) void showToast({ title: reply.msg ?? '', ...(reply.code === 0 && { icon: 'success' }) })
      openpackdetail.value = foundIn(reply)
      // It may be open all the same; without the network the page is free until its next show.
      if (!reply?.code && !openpackdetail.value) void load()
    }),

    closeopenpack() {
      // Has to be cleared before loading, because the team's `onRecord` keeps `packopen` false as
      // long as this is set.
      openpackdetail.value = undefined
      void load()
    },

    useemploy() {
      const coupon = team.record?.coupon_data
      if (coupon) void navigateTo(packetCouponLink(coupon))
    },

    goodmore() {
      // Needs the theme's record, so it may be called only once the activity is there.
      const { bind_type: type, bind_value } = packetdetail.value!
      void navigateTo(buildLink('/packet/packgoods/packgoods', { type, brand: String(bind_value) }))
    },
  }
}
