/*
 * Shows the page that the address names after its '#'. show splits the hash into path and options,
 * calls the page's function from the table, and puts the returned title and content into the
 * document. Pages return at once; those that load data go on changing their own nodes afterwards.
 */
import { element } from './element.js'
import { creditRepair } from './pages/creditRepair.js'
import { download } from './pages/download.js'
import { healthSelfTest } from './pages/healthSelfTest.js'
import { hostedTools } from './pages/hostedTools.js'
import { inquiry } from './pages/inquiry.js'
import { liveRoom } from './pages/liveRoom.js'
import { mall } from './pages/mall.js'
import { prescription } from './pages/prescription.js'
import { invitation } from './pages/invitation.js'
import { promotion } from './pages/promotion.js'
import { pushPrivacy } from './pages/pushPrivacy.js'
import { quiz } from './pages/quiz.js'
import { service } from './pages/service.js'
import { shake } from './pages/shake.js'
import { sharedPage } from './pages/sharedPage.js'

/** @type {Record<string, (options: URLSearchParams, path: string) => { title: string, content: (Node | string)[] }>} */
const pages = {
  service,
  mall,
  download,
  'credit-repair': creditRepair,
  inquiry,
  prescription,
  'push-privacy': pushPrivacy,
  'hosted-tools': hostedTools,
  'pages/healthSelfTest/healthSelfTest': healthSelfTest,
  'pages/hsyLive/app': liveRoom,
  'pages/shake/shake': shake,
  'pages/myPromotion/myPromotion': promotion,
  'pages/myPromotion/goods': promotion,
  'pages/myPromotion/order': promotion,
  'pages/myPromotion/earnings': promotion,
  'pages/myPromotion/withdrawal': promotion,
  'pages/myPromotion/nationalPromotion/invite': invitation,
  'pages/answerActivity/answerActivity': quiz,
}

function show() {
  // '#/pages/shake/shake?a=1?b' gives the path 'pages/shake/shake' and the query 'a=1?b': the
  // captured group keeps all that follows the first question mark.
  const [path, query = ''] = location.hash.replace(/^#?\/?/, '').split(/\?(.*)/s)
  // A plain lookup would also find inherited members, for instance under the path 'constructor'.
  // Such paths go to sharedPage like other unknown ones.
  const page = Object.hasOwn(pages, path) ? pages[path] : sharedPage
  const { title, content } = page(new URLSearchParams(query), path)
  document.title = title
  // Replacing the old content disconnects its nodes, which is how pages with a timer notice that
  // they should stop it.
  document.querySelector('main')?.replaceChildren(element('div', {}, ...content))
  scrollTo(0, 0)
}

addEventListener('hashchange', show)
// Loading the document fires no hashchange, so the first page is drawn by hand.
show()
