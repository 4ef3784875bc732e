/*
 * Builds the garden page from its parts and decides what is asked when the page shows. The first
 * show asks for a login and loads the activity, whose id becomes the garden's plant id; later
 * shows refresh what is already there. The tasks, the sign-in and the invitation get the garden
 * through a getter, and the garden reaches the tasks and the redirect through callbacks.
 */
import { ref, watch } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin, isLoggedIn } from '@/domain/session/loginGuard'
import { getNetworkType } from '@/platform/network'
import { onHide, onShow, reLaunch, redirectTo, usePage } from '@/platform/pages'
import { createGarden } from './garden'
import { createInvitation } from './invitation'
import { createSignIn } from './signIn'
import { createWaterTasks } from './waterTasks'

const HOME = '/pages/index/index'
const GARDEN = '/pages/farm/index'

/** In ms: the longest that the garden waits for its pictures. */
const PICTURE_TIME = 1500
const PICTURES = 10

export function useFarmPage() {
  const { options } = usePage()
  // The garden and its tasks need each other, so `tasks` is named inside a callback that runs only
  // after both exist.
  const garden = createGarden({
    openTasks: () => tasks.open(),
    harvested: () => void redirectTo(GARDEN),
  })
  const tasks = createWaterTasks(() => garden)
  const signIn = createSignIn(() => garden)
  const invitation = createInvitation(() => garden)

  let isSignShown = false
  const activity = createLoader({
    ask: () => getData(apiTable.plant.base, 'GET'),
    read: ({ data }) => data?.data,
    // The plant id has to be set first, as the requests for rain drops and progress send it. The
    // sign-in card opens from the link only with the first record, not after a later load.
    onRecord({ id }) {
      garden.plantId = id
      void garden.getRainArr()
      void garden.getUser()
      if (options.sign && !isSignShown) signIn.open()
      isSignShown = true
    },
  })

  /** How many of the garden's pictures have come, in percent. */
  const process = ref(0)
  const netWork = ref(true)
  let timer: ReturnType<typeof setTimeout> | undefined
  let isShownAgain = false

  function begin() {
    if (!clickLogin()) return
    void garden.tellHarvest()
    void unlessLost(getData(apiTable.plant.visits_num, 'GET'))
    void activity.load()
  }

  function comeBack() {
    if (!isLoggedIn()) return void reLaunch(HOME)
    void garden.tellHarvest()
    // Without an activity there is no plant id yet, so the activity itself is loaded again and its
    // `onRecord` starts the rest.
    if (!activity.record) void activity.load()
    else for (const ask of [tasks.getTask, garden.getUser, garden.getRainArr]) void ask()
    // Its day may be over.
    if (signIn.isOpen) void signIn.table.load()
    // Does nothing unless a prize card was left open. After a harvest it leads to the redirect,
    // otherwise to a new load of the progress.
    garden.closeReward()
  }

  onShow(() => {
    netWork.value = getNetworkType() !== 'none'
    if (isShownAgain) comeBack()
    else begin()
    isShownAgain = true
    timer = setTimeout(() => (process.value = 100), PICTURE_TIME)
  })
  onHide(() => clearTimeout(timer))

  watch(
    () => [activity, garden.progress].some(({ problem }) => problem?.kind === 'loggedOut'),
    (isLoggedOut) => isLoggedOut && clickLogin(),
  )

  return {
    garden,
    tasks,
    signIn,
    invitation,
    activity,
    process,
    netWork,
    // Each call adds 10 percent, so ten bring it to 100; further calls, or calls after the timer
    // has set 100, change nothing.
    load: () => void (process.value = Math.min(100, process.value + Math.floor(100 / PICTURES))),
  }
}
