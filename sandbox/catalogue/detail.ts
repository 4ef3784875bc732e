/*
 * Builds the HTML of an article's long description from its family, brand, pictures and groups of
 * choices. `detailOf` collects the facts and strings the parts together, and the small helpers
 * each render one kind of part. The first digit of the category decides the scene and the saying.
 */
import { illustration, type Subject } from '../pictures/scenes'
import type { Tone } from '../pictures/colours'
import { brandFacts } from './brands'
import type { Goods } from './goods'

/**
 * Keyed by the first level of the category. Each first level that has goods needs an entry,
 * because `detailOf` takes the result apart without a check.
 */
const scenes: Record<number, [Subject, Tone, string]> = {
  1: ['tea', 'leaf', '好好休息 多喝温水'],
  2: ['doctor', 'sea', '遵医嘱 按时服药'],
  3: ['food', 'amber', '均衡饮食 每天补一点'],
  4: ['herbs', 'clay', '顺着节气 慢慢养'],
  5: ['elders', 'teal', '把健康管家带回家'],
  6: ['sleep', 'rose', '每天照顾好自己'],
  7: ['family', 'coral', '陪宝宝健康长大'],
  8: ['heart', 'indigo', '给健康留一天'],
}

/**
 * As a block the picture leaves no gap below it, which an inline one would.
 */
const picture = (address: string) => `<img src="${address}" alt="" style="width:100%;display:block">`

const row = ([name, value]: [string, string]) =>
  `<tr><td style="width:28%;padding:8px 10px;background:#f6f8f8;color:#7b8a94">${name}</td><td style="padding:8px 10px">${value}</td></tr>`

/**
 * Services leave early, since parcels and packs do not concern them. For the rest, being a
 * medicine goes before being food, so a medicine among the tonics would still get the advice for
 * medicines.
 */
function notesOn({ family }: Goods): string[] {
  if (family.service) return ['付款后券码会发到“我的订单”，凭码到店使用。', '未使用的券码可以随时申请退款。']
  const isFood = [3, 4].includes(Math.floor(family.category / 100))
  return [
    '图片仅供参考，请以收到的实物为准。',
    family.drug ? '请仔细阅读说明书，并在药师指导下购买和使用。' : isFood ? '本品不能代替药物。' : '首次使用前请先阅读说明。',
    '签收时请当面检查包装，如有破损请拍照联系客服。',
  ]
}

/** The long description below a goods' page: pictures with a table of facts between them. */
export function detailOf(goods: Goods): string {
  const { family, pictures, groups, brand } = goods
  // 112 / 100 rounds down to 1, the first level.
  const [subject, tone, saying] = scenes[Math.floor(family.category / 100)]
  // The rows appear in this order, with one for each group of choices, its values joined in a
  // single cell.
  const facts: [string, string][] = [
    ['商品名称', family.name],
    ['品牌', brand],
    ...groups.map((group): [string, string] => [
      group.attr_group_name,
      group.attr_list.map(({ attr_name }) => attr_name).join('、'),
    ]),
    [family.service ? '服务商' : '生产企业', brandFacts(brand).maker],
  ]
  // The first picture is left out of those below the text; an article with just one shows only the
  // scene.
  return [
    picture(illustration(subject, tone)),
    `<h3 style="margin:18px 12px 6px">${saying}</h3>`,
    `<p style="margin:0 12px 16px;color:#55646e;line-height:1.7">${family.helps}。</p>`,
    ...pictures.slice(1).map(picture),
    `<table style="width:100%;border-collapse:collapse;font-size:14px;margin:16px 0">${facts.map(row).join('')}</table>`,
    `<ul style="margin:0 12px 16px;color:#7b8a94;font-size:13px;line-height:1.8">${notesOn(goods).map((note) => `<li>${note}</li>`).join('')}</ul>`,
  ].join('')
}
