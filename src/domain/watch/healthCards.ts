import type { HealthLatest } from '@contract/records/watch'
import { graver, judgeDbp, judgeHr, judgeSbp, judgeSpo2, judgeStress, type Judgement, type VitalState } from './display/vitalStates'
import { minuteLabel } from './display/healthDisplay'
import { asMilliseconds } from './health/microExamTime'
import { fieldOf } from './readingValue'

export type ChartKind = 'line' | 'dots' | 'bars' | 'days'

/** One kind of reading, as the health data page lists it. */
export interface DataCard {
  label: string
  desc: string
  /** "normal" for what is never judged. */
  status: VitalState | 'normal'
  word: string
  value: string
  unit: string
  time: string
  chart?: ChartKind
}

type Indicator = HealthLatest['indicators'][number]

const words: Record<VitalState, string> = { 'is-good': '正常', 'is-warn': '偏低', 'is-danger': '偏高', '': '' }
const unjudged = { status: 'normal', word: '正常' } as const

/** The page's own words differ from the panel's in one place: oxygen is 正常 where the panel calls it 平稳. */
const judged = ({ state, text }: Judgement) => ({ status: state, word: state === 'is-good' ? words[state] : text })

const numberOf = (indicator?: Indicator) => (indicator ? Number(indicator.value) : null)
const isPresent = (value: unknown) => value !== undefined && value !== null && value !== ''

function examCount(value: unknown) {
  const list = fieldOf(fieldOf(value, 'para'), 'list')
  return Array.isArray(list) ? list.length : 0
}

/** The first reading of each kind counts. */
export function healthCards(indicators: HealthLatest['indicators'] | undefined): DataCard[] {
  const find = (code: string) => indicators?.find(({ indicator_code, value }) => indicator_code === code && isPresent(value))
  const card = (indicator: Indicator | undefined, rest: Omit<DataCard, 'time'>): DataCard[] =>
    indicator
      ? [{ ...rest, time: indicator.timestamp ? minuteLabel(asMilliseconds(indicator.timestamp) / 1000) : '' }]
      : []
  const [hr, spo2, sys, dia, hrv, stress, exam, steps] = [
    'heart_rate', 'blood_oxygen', 'bp_sys', 'bp_dia', 'hrv', 'stress', 'micro_exam', 'steps',
  ].map(find)
  const pressure = graver(judgeSbp(numberOf(sys)), judgeDbp(numberOf(dia)))
  const text = (indicator?: Indicator) => String(indicator?.value ?? '')

  return [
    ...card(hr, { label: '心率', desc: '监测心率 看护心脏', ...judged(judgeHr(numberOf(hr))), value: text(hr), unit: '次/分钟', chart: 'line' }),
    ...card(spo2, { label: '血氧', desc: '自动检测血氧', ...judged(judgeSpo2(numberOf(spo2))), value: text(spo2), unit: '%', chart: 'dots' }),
    ...card(sys?.timestamp ? sys : (dia ?? sys), {
      label: '血压',
      desc: '血压监测与分析',
      status: pressure,
      word: words[pressure],
      value: [sys, dia].filter(Boolean).map(text).join('/'),
      unit: 'mmHg',
      chart: 'bars',
    }),
    ...card(hrv, { label: 'HRV', desc: '监测HRV 看护心脏', ...unjudged, value: String(fieldOf(hrv?.value, 'hrv')), unit: '毫秒' }),
    ...card(stress, { label: '压力', desc: '数字有度 压力有解', ...judged(judgeStress(numberOf(stress))), value: text(stress), unit: '' }),
    ...card(exam, { label: '微体检卡片', desc: '民众体检 健康新时代', ...unjudged, value: String(examCount(exam?.value)), unit: '份' }),
    ...card(steps, { label: '步数', desc: '已走步数', ...unjudged, value: String(fieldOf(steps?.value, 'steps') || 0), unit: '步', chart: 'days' }),
  ]
}
