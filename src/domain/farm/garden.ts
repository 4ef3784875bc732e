import { LOGIN_ENDED, type Reply } from '@contract/api/endpoint'
import type { FarmSurroundings, HerbProgress, RainDrop } from '@contract/records/farm'
import { shallowReactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { unlessDoubtful } from '@/domain/server/doubtfulReplies'
import { forAsker } from '@/domain/server/forAsker'
import { getData, getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { getStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { closeHarvest, keepHarvest, openHarvest } from '@/store/openHarvests'
import { oneAtATime } from '@/utils/oneAtATime'
import { askFarmTasks } from './farmTasks'
import { herbFields, waterFields } from './growth'

/** In grams: what a watering takes at least. */
const WATERING = 10
const HERB = '枸杞'

/** In ms: the can rises before the water falls, and stays for a moment afterwards. */
const RISING = 1000
const LOWERING = 1500
const TOLD = 3000

interface Progress {
  herb?: HerbProgress
  user: NonNullable<FarmSurroundings['user']>
  invite: NonNullable<FarmSurroundings['invite']>
}

interface WonPrize {
  type: number
  name: string
  img: string
  url: string
}

/** They have to be ordered; whatever else is won is there at once. */
export const isGoods = ({ type }: { type: number | string }) => ![1, 2].includes(Number(type))

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time))

/** One user's garden. `harvested` hears that the prize of a mature herb has been taken note of. */
export function createGarden({ openTasks, harvested }: { openTasks: () => void; harvested: () => void }) {
  const progress = createLoader({ ask: askProgress, read: ({ found }) => found, onRecord: take })

  const garden = shallowReactive({
    plantId: 0,
    id: 0,
    stage: 0,
    isMature: false,
    treeProcess: 0,
    isNextProcessAll: false,
    nextStage: '',
    potWater: 0,
    reservoirWater: 0,
    /** The reservoir holds nothing that could be collected yet. */
    isReservoirWater: false,
    isTeaching: true,
    plant_reward_id: '' as number | string,
    rainArr: [] as RainDrop[],
    /** False while the tasks are shown because the pot is empty. */
    enough: true,
    awardWater: 0,
    reward: undefined as WonPrize | undefined,
    /** The pot pours. */
    watercss: false,
    showRaing: false,
    treeTitle: '',
    treeId: 0,
    oldUserDay: 0,
    oldUserTreeNum: 0,
    /** What lies above the garden. */
    newUserOpen: false,
    oldUserOpen: false,
    rewardOpen: false,
    dropsOpen: false,
    invitedOpen: false,
    /** What a friend's planting has brought. */
    invitedWater: 0,

    progress,
    /** Null until the server has told. */
    get firstPlanted() {
      return progress.record ? !progress.record.herb : null
    },
    getUser: () => progress.load(),
    getRainArr,
    beginPlant: oneAtATime(beginPlant),
    goPlant: oneAtATime(goPlant),
    water: oneAtATime(water),
    finalPrize: oneAtATime(finalPrize),
    tellHarvest,
    /** Called before its card closes, unless only the page has hidden meanwhile. */
    seeReward: () => void (reload && closeHarvest()),
    getReservoirWater: oneAtATime(getReservoirWater),
    rainFun: (drop: RainDrop) => (isDue(drop) ? garden.getWater(drop.id) : showToast({ title: '还未到领取时间哦~', duration: TOLD })),
    getWater: oneAtATime(getWater),
    goWater,
    closeReward,
  })
  let reload = false
  /** The stage of a watering whose answer got lost. */
  let unheardStage: number | undefined
  onOtherViewer(() => {
    reload = false
    unheardStage = undefined
    Object.assign(garden, { newUserOpen: false, oldUserOpen: false, rewardOpen: false, dropsOpen: false, invitedOpen: false })
  })

  /** A refusal is an answer too: then no herb grows here. */
  async function askProgress(): Promise<Reply & { found?: Progress }> {
    const reply = await getData_silent(apiTable.plant.user_progress_herb, 'GET', { plant_id: garden.plantId })
    if (reply.code === LOGIN_ENDED) return reply
    const herb = reply.code === 0 ? reply.data?.data : undefined
    const found: Progress | undefined = reply.code === 0 && !herb ? undefined : { herb, user: reply.user ?? {}, invite: reply.invite ?? {} }
    return { ...reply, code: 0, found }
  }

  function take({ herb, user, invite }: Progress) {
    if (!herb) return
    Object.assign(garden, herbFields(herb), waterFields('water_num' in user ? user : {}))
    if (garden.stage > (unheardStage ?? Infinity)) void showToast({ title: '草药长大了，奖励请到“我的奖励”中查看', duration: TOLD })
    unheardStage = undefined
    if ('id' in invite) getInvite(invite.id!, invite.water_num ?? 0)
  }

  /** A friend has come; the server tells it until it knows that it was heard. */
  function getInvite(id: number, water_num: number) {
    void unlessLost(getData(apiTable.plant.user_success_invite, 'GET', { id }))
    Object.assign(garden, { invitedWater: water_num, invitedOpen: true })
  }

  async function getRainArr() {
    const reply = await forAsker(unlessLost(askFarmTasks(garden.plantId, 1)))
    if (reply?.code === 0) garden.rainArr = reply.data ?? []
  }

  async function beginPlant() {
    const reply = await answerToTap(getData_silent(apiTable.plant.herb_list, 'GET', { plant_id: garden.plantId }))
    const herb = reply?.code === 0 ? reply.data?.find(({ title }) => title === HERB) : undefined
    if (!herb) return
    Object.assign(garden, { treeTitle: herb.title, treeId: herb.id, oldUserTreeNum: herb.num, oldUserDay: reply?.day ?? 0 })
    garden[Object.keys(progress.record?.user ?? {}).length ? 'oldUserOpen' : 'newUserOpen'] = true
  }

  async function goPlant() {
    const plant_uid = getStorage<string>('inviter')
    const reply = await answerToTap(
      getData_silent(apiTable.plant.user_plant_herb, 'POST', {
        plant_id: garden.plantId,
        id: garden.treeId,
        ...(plant_uid && { plant_uid }),
      }),
    )
    if (reply?.code === LOGIN_ENDED) return
    garden.newUserOpen = garden.oldUserOpen = false
    await waitVisibly(progress.load())
  }

  async function water() {
    if (garden.isMature) return void (await garden.finalPrize())
    if (garden.potWater < WATERING) {
      garden.enough = false
      return openTasks()
    }
    garden.watercss = true
    await pause(RISING)
    garden.showRaing = true
    const reply = await answerToTap(getData_silent(apiTable.plant.user_water, 'GET', { id: garden.id }), { showsAtOnce: true })
    if (reply?.code === 0 && reply.data) {
      garden.potWater = reply.data.water_num
      garden.reservoirWater = reply.data.reservoir_water_num
      if (garden.isNextProcessAll) Object.assign(garden, { treeProcess: 100, isNextProcessAll: false })
      const won = reply.reward_data
      if (won) win({ type: Number(won.stage_type), name: won.stage_goods_name, img: won.stage_goods_img, url: won.url })
    }
    // A lost answer may still have watered.
    if (!reply) unheardStage = garden.stage
    void progress.load()
    await pause(LOWERING)
    garden.watercss = false
  }

  function win(reward: WonPrize) {
    garden.reward = reward
    garden.rewardOpen = true
  }

  const harvest = (id: number) => unlessDoubtful(getData(apiTable.plant.user_success_herb, 'GET', { id }))

  async function finalPrize(): Promise<void> {
    const { id } = garden
    keepHarvest(id)
    const reply = await answerToTap(harvest(id))
    if (reply) return hear(id, reply)
    // Where the herb is gone, the prize has been handed over unheard.
    if ((await progress.load()) === 'loaded' && garden.firstPlanted) await tellHarvest()
  }

  /** A prize that its grower has not seen yet is told again, since he has waited a week for it. */
  async function tellHarvest() {
    const id = openHarvest()
    const reply = id && (await unlessLost(harvest(id)))
    if (reply) hear(id, reply)
  }

  function hear(id: number, { code, data }: Awaited<ReturnType<typeof harvest>>) {
    if (openHarvest() !== id) return
    const won = code === 0 ? data?.data : undefined
    if (!won) {
      closeHarvest()
      return void progress.load()
    }
    reload = true
    win({ type: Number(won.type), name: won.goods_name, img: won.stage_goods_img, url: won.url })
  }

  async function getReservoirWater() {
    if (garden.isReservoirWater) {
      return void showToast({ title: '每日浇水越多，积攒可领的水滴越多。', duration: TOLD })
    }
    const reply = await answerToTap(getData_silent(apiTable.plant.receive_water_day, 'GET'))
    void progress.load()
    if (reply?.code === 0) award(reply.reservoir_water_num)
  }

  function award(grams: number) {
    garden.awardWater = grams
    garden.dropsOpen = true
  }

  /** For a rain drop or for a task that has been done. */
  async function getWater(id: number) {
    const reply = await answerToTap(
      getData_silent(apiTable.plant.receive_water, 'GET', { plant_id: garden.plantId, id }),
    )
    void getRainArr()
    if (reply?.code !== 0) return void progress.load()
    garden.potWater = Number(reply.water_num?.water_num ?? garden.potWater)
    award(reply.add_water_num)
  }

  async function goWater() {
    garden.dropsOpen = false
    if ((await progress.load()) !== 'failed') await garden.water()
  }

  function closeReward() {
    if (!garden.rewardOpen) return
    garden.rewardOpen = false
    if (reload) return harvested()
    void progress.load()
  }

  return garden
}

export type Garden = ReturnType<typeof createGarden>

/** Such as 08:00, by the clock of the phone. */
function isDue({ timing_time }: RainDrop, now = new Date()) {
  const [hour = 0, minute = 0] = timing_time.split(':').map(Number)
  return now.getTime() >= new Date(now).setHours(hour, minute, 0, 0)
}
