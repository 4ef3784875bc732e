/*
 * Turns what a family and a brand know about a medicine into the record of its instructions. Texts
 * that the family leaves open get a general wording, and the dosage form and the letter in the
 * approval are worked out from the name and the components.
 */
import type { DrugFacts } from '../../contract/records/goodsRecord'
import { brandFacts } from './brands'
import type { Goods } from './goods'

/**
 * The first match wins, so narrow patterns must stand before wide ones: 乳膏 and 止痛膏 come before the
 * bare 膏, which is left for names such as 川贝枇杷膏.
 */
const forms: [RegExp, string][] = [
  [/颗粒/, '颗粒剂'],
  [/胶囊|滴剂/, '胶囊剂'],
  [/口服|混悬/, '口服液体制剂'],
  [/乳膏/, '乳膏剂'],
  [/滴眼液/, '滴眼剂'],
  [/溶液|洗剂/, '外用液体制剂'],
  [/散/, '散剂'],
  [/丸/, '丸剂'],
  [/止痛膏/, '贴膏剂'],
  [/膏/, '煎膏剂'],
  [/片/, '片剂'],
]

/**
 * One of these characters anywhere in the components is enough, and it turns the approval's letter
 * from H to Z.
 */
const isHerbal = (component: string) => /[参苓芷姜菊根贝花黛楂]/.test(component)

/**
 * The answer for goods that are no medicine: every field is there, but blank.
 */
const empty: DrugFacts = {
  medicine_name: '',
  functional_indications: '',
  take_direction: '',
  take_frequence: '',
  take_dose: '',
  taboo: '',
  adverse_reactions: '',
  validity_period: '',
  component: '',
  specification: '',
  form_type: '',
  approval_no: '',
  registration_number: '',
  listing_permit_holder: '',
  manufacturer: '',
  tips: '',
}

/** The instructions of a medicine. The zeros in its approval mark a number that no real medicine has. */
export function drugFacts({ id, family, brand }: Goods): DrugFacts {
  const { drug, name, helps, sizes } = family
  if (!drug) return empty
  const { maker } = brandFacts(brand)
  // Relies on the order in `use`: how, how often, how much.
  const [take_direction, take_frequence, take_dose] = drug.use
  return {
    medicine_name: name,
    functional_indications: `${helps}。`,
    take_direction,
    take_frequence,
    take_dose,
    taboo: drug.taboo ?? '对本品及所含成份过敏者禁用',
    adverse_reactions: drug.effects ?? '尚不明确',
    validity_period: '24个月',
    component: drug.component,
    specification: Object.keys(sizes).join('、'),
    form_type: forms.find(([pattern]) => pattern.test(name))?.[1] ?? '',
    approval_no: `国药准字${isHerbal(drug.component) ? 'Z' : 'H'}0000${id}`,
    registration_number: '',
    listing_permit_holder: maker,
    manufacturer: maker,
    tips: '<p>请按说明书或在药师指导下购买和使用。用药三天症状没有缓解，请及时就医。</p><p>请将药品放在儿童不能接触的地方。</p><p>如正在使用其他药品，使用前请咨询医师或药师。</p>',
  }
}
