/*
 * Serves the medicine guide: aisles and their classes, a search across medicines and works, the
 * leaflet of one medicine, and the words a user has searched for. Medicines come from drugs and
 * are cut to what a reply needs by entry or chip; sectionsOf writes the leaflet and goodsOf joins
 * the shop's offers to it. The state kept here is each user's list of words, which a search fills
 * through remember and the history routes read or empty. The import of './pictures' is there for
 * its effect, hanging the guide's pictures.
 */
import type { DrugCategory, DrugGoods, DrugRecord } from '../../contract/records/drug'
import { api } from '../api'
import { goodsOnSale } from '../catalogue/aisles'
import { listed } from '../catalogue/listings'
import type { Domain } from '../domain'
import { workRecord } from '../health/record'
import { searchWorks } from '../health/search'
import { banner } from '../pictures/scenes'
import { rowPage } from '../rowPage'
import { guarded, refuse, serve, whole, type Call } from '../serve'
import { userSlice } from '../world'
import { aisles, hotWords } from './data'
import type { DrugAisle } from './data/drugClass'
import { drugs, findDrug, type Drug } from './drugs'
import './pictures'
import { isNamed, searchDrugs } from './search'
import { sectionsOf } from './sections'

const KEPT_WORDS = 30
const GROUP = 3

/** The newest first. */
const searched = userSlice((): { words: string[] } => ({ words: [] }))

const entry = ({ id, name, functions }: Drug) => ({ id, name, functions })
const chip = ({ id, name }: Drug) => ({ drug_id: id, drug_name: name })

/** Of a prescription medicine the guide offers no choice: one goods stands for all. */
function goodsOf(call: Call, { id, family, needsPrescription }: Drug): DrugRecord['goods_info'] {
  // A sold medicine's id is that of its family's leader, so on prescription the leader alone
  // remains, and nothing when it is not on sale.
  const offered = goodsOnSale(call.world)
    .filter((goods) => goods.family === family && (!needsPrescription || goods.id === id))
    .map((goods): DrugGoods => {
      const { id, pic_url, name, price } = listed(call, goods)
      return { id, cover_pic: pic_url, name, price }
    })
  // The reply has three shapes: a list for several goods, the bare object for one, and an empty
  // string for none.
  return offered.length > 1 ? offered : (offered[0] ?? '')
}

function advertOf({ advert }: DrugAisle): DrugCategory['ad_info'] {
  if (!advert) return null
  const { title, subtitle, link, param } = advert
  return {
    cover_image: banner({ title, subtitle, tone: 'sea', subject: 'doctor' }, 530, 160),
    redirect_info: { link, params: param ? [{ key: param[0], value: param[1] }] : [] },
  }
}

function category(aisle: DrugAisle): DrugCategory {
  // Aisles and classes are compared as objects, not by name, so both sides must come from the same
  // aisles list; a copy would match nothing.
  const own = drugs().filter((drug) => drug.aisle === aisle)
  return {
    // What the shop sells is what most people look for.
    drug_list: own.filter(({ family }) => family).map(chip),
    ad_info: advertOf(aisle),
    child: aisle.classes.map((kind, i) => ({
      id: i + 1,
      name: kind.name,
      drug_list: own.filter((drug) => drug.kind === kind).map(chip),
    })),
  }
}

function remember({ world, user }: Call, word: string) {
  // Guests can search too, but leave no history.
  if (!user || !word) return
  const kept = searched(world, user.id)
  // A repeated word moves to the front instead of standing twice: after “咳嗽, 发烧”, searching “发烧”
  // gives “发烧, 咳嗽”. Beyond 30 the oldest falls away.
  kept.words = [word, ...kept.words.filter((other) => other !== word)].slice(0, KEPT_WORDS)
}

const numbered = (words: string[]) => words.map((word, i) => ({ id: i + 1, word }))

export const drugGuide: Domain = {
  routes: [
    serve(api.health.drug_show_switch, () => ({ is_open: 1 })),
    serve(api.health.category_list, () => aisles.map(({ name }, i) => ({ id: i + 1, name }))),
    serve(api.health.category_drug, ({ query }) => ({
      data: category(aisles[query.number('id') - 1] ?? refuse('分类不存在')),
    })),
    serve(api.health.drug_search, (call) => {
      const { query } = call
      const keyword = query.text('keyword')
      // Remembered before the search runs, so words that find nothing are kept as well.
      remember(call, keyword)
      const works = (articles: boolean) =>
        rowPage(searchWorks(call, keyword, articles), query, (work) => workRecord(call, work), GROUP)
      return {
        drug_list: rowPage(searchDrugs(keyword), query, (drug) => ({ ...entry(drug), all_match: isNamed(drug, keyword) }), GROUP),
        article_list: works(true),
        works_list: works(false),
      }
    }),
    serve(api.health.more_drugs, ({ query }) => rowPage(searchDrugs(query.text('keyword')), query, entry)),
    serve(api.health.drug_detail, (call) => {
      const drug = findDrug(call.query.number('id')) ?? refuse('药品不存在')
      return {
        data: { ...entry(drug), nav_list: sectionsOf(drug), goods_info: goodsOf(call, drug), find_drug_ask_doctor: true },
      }
    }),
    serve(api.health.drug_hot_history, () => numbered(hotWords)),
    guarded(api.health.drug_history, ({ world, user }) => numbered(searched(world, user.id).words)),
    guarded(api.health.drug_del_history, ({ world, user }) => {
      searched(world, user.id).words = []
      return whole({ code: 0, message: '删除成功', data: null })
    }),
  ],
}
